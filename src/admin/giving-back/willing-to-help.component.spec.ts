/*
 * Tests the options of what members offer and seek, each of which is stored as two settings, one
 * per type, that share a title key. A pair with order -1 is free: it is not shown as a row and can
 * be taken for a new option. The tests emit the outputs of the matrix component directly, answer
 * the requests that follow and compare the rows and the settings sent.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import type { AdditionalSetting } from '../../core/settings/additional-setting';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TypeMatrixComponent } from '../../shared/type-matrix/type-matrix.component';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { WillingToHelpComponent } from './willing-to-help.component';

/**
 * Makes one half of a pair. The ids in this file start with the number of the type, so 102 and 202
 * are the two halves of 'talks'.
 */
const side = (id: number, type: number, titleTranslationId: string, order: number): AdditionalSetting => ({
  id,
  type,
  titleTranslationId,
  order,
  isActive: true,
  userTypeIds: [1],
});

describe('the options of what members offer and seek', () => {
  const list = '/GeneralSettings/AdditionalSettings';

  // Looks through the whole document, because a snack bar is rendered in an overlay outside the
  // component.
  const isTold = () => eventually(() => expect(document.querySelector('mat-snack-bar-container')).not.toBeNull());

  const show = async () => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), { provide: EventLogService, useValue: { log: vi.fn() } }],
    });
    TestBed.inject(LanguageService).languages.set([
      { sharedLanguageId: 1, title: 'English', culture: 'en-GB', isDefault: true, isShow: true },
      { sharedLanguageId: 2, title: 'Français', culture: 'fr-FR', isDefault: false, isShow: true },
    ]);
    const fixture = TestBed.createComponent(WillingToHelpComponent);
    fixture.detectChanges();
    // Two user types, so that an option for everybody differs from the [1] that `side` gives.
    answer('/UserTypes', [
      { id: 1, eTranslationId: 52 },
      { id: 2, eTranslationId: 53 },
    ]);
    // The halves of 'talks' come in reverse, while the rows are expected to start with type 1.
    answer(`${list}/1/true`, [
      side(202, 2, 'talks', 1),
      side(102, 1, 'talks', 1),
      side(101, 1, 'walks', 2),
      side(201, 2, 'walks', 2),
      side(103, 1, 'free', -1),
      side(203, 2, 'free', -1),
    ]);
    // The zero timeout lets pending promises finish first, so that the next request is sent and
    // the view is up to date.
    const settle = async () => {
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
    };
    await settle();
    const matrix = fixture.debugElement.query(By.directive(TypeMatrixComponent))
      .componentInstance as TypeMatrixComponent;
    const rows = () => matrix.rows().map(({ titleKey, lines }) => [titleKey, ...lines.map(({ id }) => id)]);
    return { matrix, rows, settle };
  };

  it('a new one takes a free pair once it has its name, as the last one and for everybody', async () => {
    const { matrix, rows, settle } = await show();
    expect(rows()).toEqual([
      ['talks', 102, 202],
      ['walks', 101, 201],
    ]);
    matrix.named.emit({ texts: [{ sharedLanguageId: 1, value: 'A bed for the night' }] });
    // The texts are stored first, under the key of the free pair. The second language got no text
    // and is sent with null.
    const names = answer('/Translation/edit', true).request.body as object[];
    expect(names).toMatchObject([
      { sharedLanguageId: 1, translationData: { TranslationKey: 'free', TranslationValue: 'A bed for the night' } },
      { sharedLanguageId: 2, translationData: { TranslationKey: 'free', TranslationValue: null } },
    ]);
    await settle();
    // 'talks' has order 1 and 'walks' 2, so both halves of the new pair get 3.
    const saved = answer(list, true).request.body as AdditionalSetting[];
    expect(saved.filter(({ titleTranslationId }) => titleTranslationId === 'free')).toMatchObject([
      { id: 103, order: 3, userTypeIds: [1, 2] },
      { id: 203, order: 3, userTypeIds: [1, 2] },
    ]);
    await isTold();
    expect(rows()).toHaveLength(3);
  });

  it('a deleted one loses its texts only once it is gone', async () => {
    const { matrix, rows, settle } = await show();
    const texts = '/Translation/RemoveTranslationsForKey';
    matrix.removed.emit(matrix.rows()[0]!);
    await settle();
    requestTo(list).flush({ httpStatusCode: 500 }, { status: 500, statusText: '' });
    await settle();
    expect(rows()).toHaveLength(2);
    // No request for the texts may exist after the failed save, so looking for one has to throw.
    expect(() => requestTo(texts)).toThrow();

    matrix.removed.emit(matrix.rows()[0]!);
    await settle();
    // 'talks' goes from 1 to -1 and becomes a free pair, 'walks' moves up from 2 to 1, and the
    // pair that was free stays at -1.
    expect((answer(list, true).request.body as AdditionalSetting[]).map(({ order }) => order)).toEqual([
      -1, -1, 1, 1, -1, -1,
    ]);
    await isTold();
    // The list is stored by now, and only then is there a request to remove the texts.
    answer(texts, true);
    expect(rows()).toEqual([['walks', 101, 201]]);
  });
});
