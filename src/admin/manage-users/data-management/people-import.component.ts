import { Component, computed, input, output, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { filter } from 'rxjs';
import { AppConstants } from '../../../core/environment/app-constants';
import { FileHelper } from '../../../core/files/file-helper';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { FileDropComponent } from '../../../shared/files/file-drop.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { PeopleImport } from './people-import';

/** Takes a list of people as a file or, while the platform is still busy with one, offers to stop that. */
@Component({
  selector: 'people-import',
  imports: [FileDropComponent, MatIcon, TranslatePipe],
  template: `
    @if (import().isRunning()) {
      <div class="row">
        <span class="pic type"><mat-icon class="i">insert_drive_file</mat-icon></span>
        <div>
          <div class="name cut" dir="auto">{{ import().fileName() || ('uploadIsRunning' | translate) }}</div>
          <span class="progress busy" role="progressbar" [attr.aria-label]="'uploadIsRunning' | translate"
            ><i></i
          ></span>
          <span class="small soft">{{
            (import().fileName() ? 'YouWillReceiveEmailWhenProcessFinished' : 'uploadOfSomebodyElse') | translate
          }}</span>
        </div>
        <button type="button" class="btn" [attr.id]="buttonIds() && buttonIds() + 'Cancel'" (click)="cancel()">
          {{ 'stopUpload' | translate }}
        </button>
      </div>
    }
    @if (!import().isRunning() || (mayTryAgain() && !import().fileName())) {
      <zn-file-drop
        [buttonId]="buttonIds() && buttonIds() + 'Upload'"
        [hint]="hintKey() | translate"
        [types]="types()"
        (chosen)="take($event[0]!)"
      />
      @if (isTooLarge()) {
        <p class="error" role="alert"><mat-icon class="i">warning</mat-icon>{{ 'fileTooBig' | translate }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .row {
      flex-wrap: wrap;
    }

    .row > div {
      flex: 1 1 240px;
    }

    .row + zn-file-drop {
      margin-block-start: var(--s-4);
    }
  `,
})
export class PeopleImportComponent {
  private readonly ask = injectAsk();

  readonly import = input.required<PeopleImport>();
  readonly types = input.required<ReadonlySet<string>>();
  /** Says which files are taken. */
  readonly hintKey = input.required<string>();
  /** Where nobody tells when an upload that was begun elsewhere is done. */
  readonly mayTryAgain = input(false);
  /** What the element ids of its buttons begin with. */
  readonly buttonIds = input<string>();
  readonly chosen = output<File>();

  protected readonly isTooLarge = signal(false);
  private readonly ended$ = toObservable(computed(() => this.import().isRunning())).pipe(
    filter((isRunning) => !isRunning),
  );

  protected take(file: File): void {
    this.isTooLarge.set(FileHelper.isFileExceedingMaxSize(file, AppConstants.maximumFilesSize));
    if (!this.isTooLarge()) {
      this.chosen.emit(file);
    }
  }

  protected async cancel(): Promise<void> {
    const isSure = await this.ask(
      {
        dialogContentKey: 'areYouSureYouWantCancelUpload',
        dialogCaptionKey: this.import().fileName() ? undefined : 'uploadOfSomebodyElse',
        approveButtonTextKey: 'stopUpload',
        isWarning: true,
      },
      // It would stop the next one.
      this.ended$,
    );
    if (isSure) {
      this.import().cancel();
    }
  }
}
