import { DatePipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle } from '@angular/material/dialog';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { ApiErrorCode } from '../../core/gateway/api-response';
import { UsersService } from '../../core/member/users.service';
import type { HttpErrorReport } from '../../core/feedback/zn-errors.service';
import { LanguageService } from '../../core/translations/language.service';
import { EmailVerificationComponent } from '../../shared/messages/email-verification.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RootDialogDirective } from '../root-dialog/root-dialog.directive';
import { ErrorDialogType } from './dialog-error';
import { DialogErrorsService, type ReceivedError } from './dialog-errors.service';
import { ErrorDetailsComponent, type Fact } from './error-details.component';
import { unreachableText } from './error-texts';

const titleKeys: Record<ErrorDialogType, string> = {
  [ErrorDialogType.GenericError]: 'errorMessageGenericError',
  [ErrorDialogType.TokenError]: 'errorMessageTokenError',
  [ErrorDialogType.AppError]: 'errorMessageApplicationError',
  [ErrorDialogType.HttpError]: 'errorMessageHttpError',
};

/** Shows the failures that reached the error bus, one at a time, and to developers also what lies behind them. */
@Component({
  selector: 'zn-error-dialog',
  imports: [
    DatePipe,
    EmailVerificationComponent,
    ErrorDetailsComponent,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    RootDialogDirective,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './error-dialog.component.html',
  styleUrl: './error-dialog.component.scss',
})
export class ErrorDialogComponent {
  protected readonly dialogErrors = inject(DialogErrorsService);
  private readonly languageService = inject(LanguageService);
  private readonly usersService = inject(UsersService);

  protected readonly isProduction = inject(ZnEnvironment).production;
  protected readonly types = ErrorDialogType;
  protected readonly showDetailedError = signal(false);
  protected readonly currentUserEmail = computed(() => this.usersService.currentUser()?.email);

  protected readonly name = computed(() => {
    const type = this.dialogErrors.currentDialogError()?.errorType ?? ErrorDialogType.GenericError;
    const isNotice = this.isProduction && type === ErrorDialogType.HttpError;
    return this.languageService.translate(isNotice ? 'PleaseNote' : titleKeys[type]);
  });

  /** Members read the message alone, unless it comes from the server. */
  protected hasTitle({ errorType }: ReceivedError): boolean {
    return !this.isProduction || errorType === ErrorDialogType.HttpError;
  }

  /** What a member is told about a failed request. */
  protected noticeOf([status, error, modelStateErrors]: HttpErrorReport): string[] {
    const texts = textsIn(modelStateErrors);
    return texts.length
      ? texts
      : [
          status === 401 && error
            ? this.languageService.translate('UnauthorizedMessage')
            : error?.message || this.dialogErrors.textOf(unreachableText),
        ];
  }

  protected fieldsOf([, , modelStateErrors]: HttpErrorReport): Fact[] | null {
    const fields = Object.entries(typeof modelStateErrors === 'string' ? [modelStateErrors] : (modelStateErrors ?? {}));
    return fields.length
      ? fields.map(([name, value]) => [name, typeof value === 'object' ? textsIn(value).join('\n') || null : value])
      : null;
  }

  protected failureOf([status, error]: HttpErrorReport): Fact[] {
    return [
      ['HTTP status code', status],
      ['Message', error?.message],
    ];
  }

  /** One list of facts for each error. */
  protected detailsOf(current: ReceivedError): Fact[][] | null {
    switch (current.errorType) {
      case ErrorDialogType.AppError:
        return current.error.map(({ code, description }) => [
          ['Error code', code],
          ['Error code name', ApiErrorCode[code]],
          ['Description', description],
        ]);
      case ErrorDialogType.HttpError: {
        const error = current.error[1];
        return error
          ? [
              [
                ['Exception message', error.exceptionMessage],
                ['Stack trace', error.stackTrace],
              ],
            ]
          : null;
      }
      default:
        return null;
    }
  }

  protected onToggle({ target }: Event): void {
    this.showDetailedError.set((target as HTMLDetailsElement).open);
  }
}

/** The back end tells what is wrong with a form in any shape. */
function textsIn(value: unknown): string[] {
  if (typeof value === 'string') {
    return value.trim() ? [value] : [];
  }
  return value && typeof value === 'object' ? Object.values(value).flatMap(textsIn) : [];
}
