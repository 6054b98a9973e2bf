import { Component, type ElementRef, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { EMPTY, switchMap, type Observable } from 'rxjs';
import { AppConstants } from '../../core/environment/app-constants';
import { FileHelper } from '../../core/files/file-helper';
import { TranslatePipe } from '../pipes/translate.pipe';

/** Link that takes a chosen or dropped file, checks its size and kind, and compresses pictures. */
@Component({
  selector: 'zn-file-upload-input',
  imports: [MatIcon, TranslatePipe],
  templateUrl: './file-upload-input.component.html',
  styleUrl: './file-upload-input.component.scss',
})
export class FileUploadInputComponent {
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

  /** An accepted file, or null whenever nothing is attached any more. */
  readonly onFileChange = output<File | null>();
  readonly onFileCancel = output();
  readonly onFileDelete = output();

  /** Name of a file that is already stored. */
  readonly fileUploaded = signal('');

  protected readonly file = signal<File | null>(null);
  protected readonly error = signal<'fileTooBig' | 'fileTooSmall' | 'pleaseUploadOnlyAllowedType' | null>(null);
  protected readonly isDraggedOver = signal(false);

  private checks = Promise.resolve();

  constructor() {
    toObservable(this.parentLoaded)
      .pipe(
        switchMap((loaded) => loaded ?? EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.error.set(null));
  }

  /** Takes the file back because it cannot be read as what it claims to be. */
  refuse(): void {
    this.reset();
    this.error.set('pleaseUploadOnlyAllowedType');
  }

  protected choose(files: FileList | null): void {
    // One after the other, so that each file follows the notice that the one before is gone.
    for (const file of FileHelper.getFilesArray(files)) {
      this.checks = this.checks.then(() => this.check(file));
    }
  }

  protected drop(event: DragEvent): void {
    event.preventDefault();
    this.isDraggedOver.set(false);
    const file = event.dataTransfer?.files[0];
    if (file) {
      this.checks = this.checks.then(() => this.check(file));
    }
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
    this.file.set(null);
    this.fileUploaded.set('');
    this.chooser().nativeElement.value = '';
    this.onFileChange.emit(null);
  }

  private async check(file: File): Promise<void> {
    this.reset();
    this.error.set(this.findError(file));
    if (this.error()) {
      this.onFileChange.emit(null);
      return;
    }
    this.file.set(file);
    try {
      const isPicture = file.type.includes('image') && !this.preventCompressImage();
      const result = isPicture ? await FileHelper.compressImage(file) : file;
      // It may have been cancelled meanwhile.
      if (this.file() === file) {
        this.onFileChange.emit(result);
      }
    } catch {
      this.refuse();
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
