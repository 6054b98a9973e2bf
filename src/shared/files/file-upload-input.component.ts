import { Component, DestroyRef, type ElementRef, inject, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { EMPTY, switchMap, type Observable } from 'rxjs';
import { AppConstants } from '../../core/environment/app-constants';
import { FileHelper } from '../../core/files/file-helper';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { Attachment } from './attachment';
import { takeFiles } from './take-files';
import { injectTellAdded } from './tell-added';

/** Link that takes a chosen or dropped file, checks its size and kind, and compresses pictures. */
@Component({
  selector: 'zn-file-upload-input',
  imports: [MatIcon, TranslatePipe],
  templateUrl: './file-upload-input.component.html',
  styleUrl: './file-upload-input.component.scss',
})
export class FileUploadInputComponent {
  private readonly tellAdded = injectTellAdded();
  private readonly chooser = viewChild.required<ElementRef<HTMLInputElement>>('chooser');

  /** Comma-separated patterns of file names, such as ".xls,.csv". */
  readonly accept = input<string | null>();
  readonly text = input<string | null>();
  readonly icon = input('publish');
  readonly hideOutput = input(false);
  readonly preventCompressImage = input(false);
  /** In megabytes. */
  readonly maxSize = input<number | string | null>();
  /** In megabytes. */
  readonly minSize = input<number | string | null>();
  readonly multiple = input(false);
  readonly primaryColor = input(true);
  readonly color = input<string | null>();
  readonly testIdValue = input('');
  /** Each value clears the messages. */
  readonly parentLoaded = input<Observable<unknown>>();

  /** The last accepted file once it is ready, or null whenever nothing is attached any more. */
  readonly onFileChange = output<File | null>();
  /** Each accepted file at once, for whoever lists them. */
  readonly onFileAttach = output<Attachment>();
  readonly onFileCancel = output();
  readonly onFileDelete = output();

  /** Name of a file that is already stored. */
  readonly fileUploaded = signal('');

  protected readonly attachment = signal<Attachment | null>(null);
  protected readonly error = signal<'fileTooBig' | 'fileTooSmall' | 'pleaseUploadOnlyAllowedType' | null>(null);
  protected readonly isDraggedOver = signal(false);

  private preparations = Promise.resolve();

  constructor() {
    toObservable(this.parentLoaded)
      .pipe(
        switchMap((loaded) => loaded ?? EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.error.set(null));
    inject(DestroyRef).onDestroy(() => this.attachment.set(null));
  }

  /** Takes the file back because it cannot be read as what it claims to be. */
  refuse(): void {
    this.reset();
    this.error.set('pleaseUploadOnlyAllowedType');
  }

  protected choose(): void {
    this.take(takeFiles(this.chooser().nativeElement));
  }

  protected drop(event: DragEvent): void {
    event.preventDefault();
    this.isDraggedOver.set(false);
    this.take(FileHelper.getFilesArray(event.dataTransfer?.files).slice(0, 1));
  }

  protected dragOver(event: DragEvent): void {
    event.preventDefault();
    this.isDraggedOver.set(true);
  }

  protected cancel(): void {
    this.reset();
    this.onFileCancel.emit();
  }

  protected deleteUploaded(): void {
    this.onFileDelete.emit();
    this.reset();
  }

  private reset(): void {
    this.attachment.set(null);
    this.fileUploaded.set('');
    this.onFileChange.emit(null);
  }

  private take(files: readonly File[]): void {
    this.error.set(null);
    files.forEach((file) => this.check(file));
    this.tellAdded(files.filter((file) => !this.findError(file)));
  }

  private check(file: File): void {
    this.reset();
    const error = this.findError(file);
    if (error) {
      this.error.set(error);
      this.onFileChange.emit(null);
      return;
    }
    const isReady = !file.type.includes('image') || this.preventCompressImage();
    const prepared = signal(isReady ? file : null);
    const attachment = { name: file.name, type: file.type, prepared };
    this.attachment.set(attachment);
    this.onFileAttach.emit(attachment);
    if (isReady) {
      this.onFileChange.emit(file);
    } else {
      // One at a time: large pictures take much memory while they are open.
      this.preparations = this.preparations.then(async () => {
        // What the browser cannot draw is sent as it is.
        const picture = await FileHelper.compressImage(file).catch(() => file);
        prepared.set(picture);
        // It may have been cancelled meanwhile.
        if (this.attachment() === attachment) {
          this.onFileChange.emit(picture);
        }
      });
    }
  }

  private findError({ name, size }: File): ReturnType<typeof this.error> {
    const megabytes = Math.round((size / AppConstants.dividerMb) * 10_000) / 10_000;
    const patterns = this.accept()?.split(',') ?? [];
    // A limit that is missing is not a number, and no comparison with it holds.
    if (megabytes > Number.parseFloat(`${this.maxSize()}`)) {
      return 'fileTooBig';
    }
    if (megabytes < Number.parseFloat(`${this.minSize()}`)) {
      return 'fileTooSmall';
    }
    return patterns.length && !patterns.some((pattern) => new RegExp(pattern.trim()).test(name.toLowerCase()))
      ? 'pleaseUploadOnlyAllowedType'
      : null;
  }
}
