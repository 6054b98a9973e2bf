import { Component, effect, inject, input, untracked } from '@angular/core';
import { ZnConfirmService, type ConfirmRequest } from '../../core/feedback/zn-confirm.service';
import { LanguageService } from '../../core/translations/language.service';

/** Asks in the browser's own window where the code of the real dialog could not be loaded: no page waits for ever. */
@Component({ selector: 'plain-question', template: '' })
export class PlainQuestionComponent {
  readonly request = input.required<ConfirmRequest | null>();

  constructor() {
    const confirmService = inject(ZnConfirmService);
    const languageService = inject(LanguageService);
    effect(() => {
      const request = this.request();
      if (request) {
        const key = request.deactivationMessage ?? 'ConfirmDiscardChangesMessage';
        untracked(() => confirmService.notifyConfirmResponse(confirm(languageService.translate(key))));
      }
    });
  }
}
