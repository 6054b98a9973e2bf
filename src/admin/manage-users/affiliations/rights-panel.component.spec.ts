/*
 * Plays a failed and then a successful save on the rights panel, while the list it is given
 * changes underneath as it would in the running program.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LanguageService } from '../../../core/translations/language.service';
import type { PermissionChoice } from '../../../shared/permissions/permission-choice';
import { RightsPanelComponent } from './rights-panel.component';

it('keeps its ticks until they are saved, though the list shows them before and takes them back', async () => {
  TestBed.configureTestingModule({
    providers: [provideRouter([]), { provide: LanguageService, useValue: { translate: (key: string) => key } }],
  });
  const fixture = TestBed.createComponent(RightsPanelComponent);
  const element = fixture.nativeElement as HTMLElement;
  // Passes in a new list in which just the named rights are on.
  const show = (...on: string[]) => {
    const choices = ['Feed', 'Jobs', 'Events'].map((id) => ({ id, titleKey: id, isOn: on.includes(id) }));
    fixture.componentRef.setInput('list', { id: 'view', titleKey: 'canViewPages', choices });
    fixture.detectChanges();
  };
  const boxes = () => [...element.querySelectorAll('input')];
  const ticks = () => boxes().map(({ checked }) => checked);
  // Set anew by each call of `save`, so that the test decides when and how that save ends.
  let end: (isSaved: boolean) => void = () => undefined;
  const save = vi.fn<(choices: readonly PermissionChoice[]) => Promise<boolean>>(
    () => new Promise((resolve) => (end = resolve)),
  );
  fixture.componentRef.setInput('save', save);
  const send = async (isSaved: boolean, ...shownAfterwards: string[]) => {
    element.querySelector('button')!.click();
    // The list already shows the change while the save is still running.
    show('Feed');
    end(isSaved);
    show(...shownAfterwards);
    await fixture.whenStable();
  };

  show('Feed', 'Jobs');
  boxes()[1]!.click();
  await send(false, 'Feed', 'Jobs');
  // Jobs is on again in the list, but stays unticked here and can be sent once more.
  expect([ticks(), fixture.componentInstance.isChanged()]).toEqual([[true, false, false], true]);
  await send(true, 'Feed');
  expect(save.mock.lastCall![0].map(({ isOn }) => isOn)).toEqual([true, false, false]);
  // From now on what others change shows again.
  show('Feed', 'Jobs', 'Events');
  // The saved tick for Jobs is gone, or its box would still be empty.
  expect([ticks(), fixture.componentInstance.isChanged()]).toEqual([[true, true, true], false]);
});
