import { inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { selectServerSentEvent } from '../../../core/app-state/app-state';

/** The videos that got ready since their posts were loaded. */
@Service()
export class ProcessedFilesService {
  private readonly fileIds = signal<ReadonlySet<unknown>>(new Set());

  constructor() {
    inject(Store)
      .select(selectServerSentEvent)
      .pipe(
        filter(({ name }) => name === 'fileProcessed'),
        takeUntilDestroyed(),
      )
      .subscribe(({ data }) => this.fileIds.update((fileIds) => new Set([...fileIds, data])));
  }

  has(fileId: number): boolean {
    return this.fileIds().has(fileId);
  }
}
