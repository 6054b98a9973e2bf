import { Component, input, output, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../pipes/translate.pipe';
import { takeFiles } from './take-files';

/**
 * A place to drop files on, or to choose them from. It hands over those that may be uploaded and names the others.
 * `zn-chosen-file` shows what became of them.
 */
@Component({
  selector: 'zn-file-drop',
  imports: [MatIcon, TranslatePipe],
  template: `
    <div
      class="drop-zone"
      [class.over]="isDraggedOver()"
      (dragover)="$event.preventDefault(); isDraggedOver.set(true)"
      (dragleave)="isDraggedOver.set(false)"
      (drop)="drop($event)"
    >
      <mat-icon class="i">upload</mat-icon>
      <p class="strong desk">{{ (multiple() ? 'dropFilesHere' : 'dropFileHere') | translate }}</p>
      @if (hint(); as hint) {
        <p class="small">{{ hint }}</p>
      }
      <button type="button" class="btn" [attr.id]="buttonId()" (click)="chooser.click()">
        {{ (multiple() ? 'chooseFiles' : 'chooseFile') | translate }}
      </button>
    </div>
    @if (refused().length) {
      <p class="error" role="alert">
        <mat-icon class="i">warning</mat-icon>
        <span>
          <bdi>{{ refused().join(', ') }}</bdi>: {{ 'pleaseUploadOnlyAllowedType' | translate }}
        </span>
      </p>
    }
    <input
      #chooser
      hidden
      type="file"
      [accept]="accept()"
      [attr.aria-label]="'chooseFile' | translate"
      [multiple]="multiple()"
      (change)="take(chooseFrom(chooser))"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class FileDropComponent {
  /**
   * MIME types that are taken, with endings where the browser may know no type; a file whose type the browser does not know
   * is left to the back end, and so is every file where none are given.
   */
  readonly types = input<ReadonlySet<string>>();
  readonly hint = input<string>();
  readonly multiple = input(false);
  readonly buttonId = input<string>();
  readonly chosen = output<File[]>();

  protected readonly isDraggedOver = signal(false);
  protected readonly refused = signal<readonly string[]>([]);
  protected readonly chooseFrom = takeFiles;
  protected readonly accept = (): string => [...(this.types() ?? [])].join();

  protected drop(event: DragEvent): void {
    event.preventDefault();
    this.isDraggedOver.set(false);
    this.take([...(event.dataTransfer?.files ?? [])]);
  }

  protected take(files: readonly File[]): void {
    const isTaken = ({ type }: File) => !type || (this.types()?.has(type) ?? true);
    const taken = files.filter(isTaken).slice(0, this.multiple() ? undefined : 1);
    this.refused.set(files.filter((file) => !isTaken(file)).map(({ name }) => name));
    if (taken.length) {
      this.chosen.emit(taken);
    }
  }
}
