/*
 * Runs the message editor inside a small host with a reactive form, a stubbed language service and
 * a test gateway. Each test calls show(), which builds the host and returns helpers that choose a
 * language or write a subject as a user would. The body editor and the designer are driven by
 * emitting their outputs, so nothing has to be typed into them. Results are read from the fields,
 * the host's record and the validity that the editor reports.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { defer, type Observable, of, Subject, throwError } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import { provideTestGateway } from '../../testing/gateway';
import { BeePluginComponent } from '../designer/bee-plugin.component';
import { type RichTextComponent } from '../rich-text/rich-text.component';
import type { LocalMessages } from './local-message';
import { LocalMessageWithTitleComponent } from './local-message-with-title.component';

@Component({
  imports: [LocalMessageWithTitleComponent, ReactiveFormsModule],
  template: `
    <zn-local-message-with-title
      [formControl]="messages"
      [useBeePlugin]="isDesigned()"
      (onChangeIsValid)="isValid = $event"
    />
  `,
})
class HostComponent {
  readonly isDesigned = signal(false);
  readonly editor = viewChild.required(LocalMessageWithTitleComponent);
  /**
   * The control below gets this same object, so edits made in place can be seen here. Language 1,
   * the default, has no entry at first.
   */
  readonly record: LocalMessages = { 7: { title: 'Hallo', bodyTitle: '', content: '<p>Text</p>' } };
  readonly messages = new FormControl<LocalMessages>(this.record);
  isValid?: boolean;
}

const language = (sharedLanguageId: number, title: string, isShow = true) => ({
  sharedLanguageId,
  title,
  culture: '',
  isShow,
  isDefault: sharedLanguageId === 1,
});

/**
 * Greek has isShow false: it is left out of the list that can be chosen from.
 */
const languages = [language(1, 'English'), language(7, 'German'), language(9, 'Greek', false)];

describe('LocalMessageWithTitleComponent', () => {
  const show = (languages$: Observable<typeof languages> = of(languages)) => {
    // Has to be in place before the component is created; its methods do nothing.
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        unobserve = vi.fn();
        disconnect = vi.fn();
      },
    );
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        {
          provide: LanguageService,
          useValue: {
            translate: (key: string) => key,
            currentLanguage: signal(1),
            defaultSharedLanguageId: signal(1),
            getLanguagesForAdmin: () => languages$,
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(HostComponent);
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    const subject = element.querySelector('input')!;
    // Searched by tag name, since RichTextComponent is imported as a type only and does not exist
    // at run time.
    const body = fixture.debugElement.query((node) => node.name === 'zn-rich-text')
      .componentInstance as RichTextComponent;
    const choose = (id: number) => {
      // Goes the way of a host, past the select and its question about an unsaved drawing.
      fixture.componentInstance.editor().setSelectedLanguage(id);
      fixture.detectChanges();
    };
    const write = (text: string) => {
      subject.focus();
      subject.value = text;
      // The record takes the subject when the field is left, so input alone would not be enough.
      ['input', 'change', 'blur'].forEach((name) => subject.dispatchEvent(new Event(name)));
      fixture.detectChanges();
    };
    return { body, choose, element, fixture, host: fixture.componentInstance, subject, write };
  };
  afterEach(() => vi.unstubAllGlobals());

  it('keeps each language apart, in the record of its host', () => {
    const { body, choose, host, subject, write } = show();
    expect([subject.value, body.value]).toEqual(['', '']);
    write('Hello');
    choose(7);
    expect([subject.value, body.value]).toEqual(['Hallo', '<p>Text</p>']);
    // Stands for typing in the body: the change belongs to language 7, which is on show.
    body.onChange.emit({ content: '<p>Neu</p>', textLength: 3 });
    choose(9);
    // Choosing 9 was ignored because it is not in the list, so German stays on show.
    expect(subject.value).toBe('Hallo');
    choose(1);
    expect(subject.value).toBe('Hello');
    expect(host.record).toEqual({
      1: { title: 'Hello', bodyTitle: '', content: '' },
      7: { title: 'Hallo', bodyTitle: '', content: '<p>Neu</p>' },
    });
    // Identity, not just equal content: the editor must not swap the host's record for a copy.
    expect(host.messages.value).toBe(host.record);
  });

  it('keeps what is written before the languages are there', () => {
    // Emits nothing until next() is called, so the subject is written while the list is still
    // empty.
    const languages$ = new Subject<typeof languages>();
    const { host, subject, write } = show(languages$);
    write('Hello');
    languages$.next(languages);
    expect([subject.value, host.record[1]?.title]).toEqual(['Hello', 'Hello']);
  });

  it('asks again for languages that did not arrive, and keeps what was written meanwhile', () => {
    let isDown = true;
    // defer looks at isDown on each subscription: the first load fails, and the one after the
    // press succeeds.
    const { choose, element, fixture, subject, write } = show(
      defer(() => (isDown ? throwError(() => ({})) : of(languages))),
    );
    // Where two editors show one language, the other one may have its list.
    choose(7);
    expect(subject.value).toBe('Hallo');
    write('Guten Tag');
    isDown = false;
    element.querySelector<HTMLElement>('zn-load-failure button')!.click();
    fixture.detectChanges();
    expect([subject.value, element.querySelector('zn-load-failure')]).toEqual(['Guten Tag', null]);
  });

  it('misses the texts of the default language once their fields were left', () => {
    const { body, choose, element, host, write } = show();
    expect(element.textContent).not.toContain('required');
    // Leaving the field empty is what brings the message; before that, a missing subject is not
    // mentioned.
    write('');
    expect(element.textContent).toContain('requiredSubject (English)');
    expect(host.isValid).toBe(false);

    write('Hello');
    body.onChange.emit({ content: '<p>Text</p>', textLength: 4 });
    // Validity is reported when a field is left, not on a change. After the subject alone it was
    // still false, as the body was empty.
    body.onBlur.emit('<p>Text</p>');
    // What is missing is judged by the default language, whichever one is on show.
    choose(7);
    expect(element.textContent).not.toContain('required');
    expect(host.isValid).toBe(true);
  });

  it('shows a design that was written anew, but not in place of a drawing, and takes only another one', () => {
    const { fixture, host } = show();
    host.isDesigned.set(true);
    fixture.detectChanges();
    const designer = fixture.debugElement.query(By.directive(BeePluginComponent))
      .componentInstance as BeePluginComponent;
    // Watched from here on, so the filling of the designer when it appeared does not count.
    const shown = vi.spyOn(designer, 'setContent');
    const write = (metadata: string) =>
      host.messages.setValue({ 1: { title: '', bodyTitle: '', content: metadata, metadata } });
    write('{"a":1}');
    // The same design as in the record: the new HTML is dropped and the content stays '{"a":1}'.
    designer.onSave.emit({ html: 'made anew', json: '{"a":1}' });
    expect(host.messages.value![1]!.content).toBe('{"a":1}');
    designer.onSave.emit({ html: 'new', json: '{"a":2}' });
    expect(host.messages.value![1]).toMatchObject({ content: 'new', metadata: '{"a":2}' });

    // Marks an unsaved drawing, so the design written next reaches the record but not the
    // designer.
    designer.onChange.emit();
    write('{"a":3}');
    // Just the first write was shown: the second save changed the record without sending the
    // design back to the designer.
    expect(shown.mock.calls).toEqual([['{"a":1}']]);
  });
});
