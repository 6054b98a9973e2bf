import { computed, inject, Service, signal } from '@angular/core';
import { filter } from 'rxjs';
import { ApiErrorCode } from '../../core/gateway/api-response';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { MemberScope } from '../../core/member/member-scope';
import { LanguageService } from '../../core/translations/language.service';
import { ErrorDialogType, type DialogError } from './dialog-error';
import {
  apiErrorTexts,
  genericErrorText,
  silentTokenErrors,
  tokenErrorTexts,
  unreachableText,
  type ErrorText,
} from './error-texts';

export type ReceivedError = DialogError & { timestamp: number };

/**
 * Collects what the error bus reports and hands it to the dialog one by one: the first at once, then the newest first.
 * It listens from the start; the dialog itself is loaded for the first error.
 */
@Service()
export class DialogErrorsService {
  private readonly languageService = inject(LanguageService);
  private readonly dialogErrorsStack: ReceivedError[] = [];
  private readonly current = signal<ReceivedError | null>(null);

  readonly currentDialogError = this.current.asReadonly();
  readonly shouldShow = computed(() => this.current() !== null);

  constructor() {
    const errors = inject(ZnErrorsService);
    errors.getGenericError().subscribe((error) => this.push({ errorType: ErrorDialogType.GenericError, error }));
    errors.getTokenError().subscribe(([code = '', description = '']) => {
      if (!silentTokenErrors.includes(code)) {
        const text = tokenErrorTexts[code];
        this.push({
          errorType: ErrorDialogType.TokenError,
          // Where no refusal came back, the server was out of reach or out of order.
          error: text ? this.textOf(text) : description || this.textOf(code ? genericErrorText : unreachableText),
          isEmailUnconfirmed: code === 'email_unconfirmed',
        });
      }
    });
    errors.getAppError().subscribe((list) =>
      this.push({
        errorType: ErrorDialogType.AppError,
        // A failure without a word still has to be told.
        error: (list?.length ? list : [{ code: ApiErrorCode.GenericError, message: '' }]).map((error) => ({
          ...error,
          message: error.message || this.textOf(apiErrorTexts[error.code] ?? genericErrorText),
        })),
      }),
    );
    errors
      .getHttpError()
      .pipe(filter(([, , , isKnown]) => !isKnown))
      .subscribe((error) => this.push({ errorType: ErrorDialogType.HttpError, error }));
    // What failed for a member who has left is no news. That the session has ended is told on the home page.
    inject(MemberScope).ended$.subscribe(() => {
      this.dialogErrorsStack.length = 0;
      this.onDialogClose();
    });
  }

  /** Shows the next error, if there is one. */
  onDialogClose(): void {
    this.current.set(this.dialogErrorsStack.pop() ?? null);
  }

  /** The current failure in plain words. */
  plainText(): string {
    const current = this.current();
    switch (current?.errorType) {
      case ErrorDialogType.AppError:
        return current.error.map(({ message }) => message).join(' ');
      case ErrorDialogType.HttpError:
        return current.error[1]?.message || this.textOf(unreachableText);
      default:
        return current?.error ?? '';
    }
  }

  textOf([key, english]: ErrorText): string {
    const text = this.languageService.translate(key);
    return text === key ? english : text;
  }

  /** When a server fails, a whole page of requests does: the same notice need not be closed for each of them. */
  private push(error: DialogError): void {
    const content = JSON.stringify(error.error);
    if ([this.current(), ...this.dialogErrorsStack].some((other) => JSON.stringify(other?.error) === content)) {
      return;
    }
    this.dialogErrorsStack.push({ ...error, timestamp: Date.now() });
    if (!this.current()) {
      this.onDialogClose();
    }
  }
}
