import { inject, linkedSignal, Service, signal } from '@angular/core';
import { MemberScope } from '../../../core/member/member-scope';

/** What the batch board is searched for and which page is open, kept from one visit to the next. */
@Service()
export class BatchFilterService {
  readonly searchText = signal('');
  /** From 1; a new search begins there. */
  readonly pageNumber = linkedSignal({ source: this.searchText, computation: () => 1 });

  constructor() {
    inject(MemberScope).ended$.subscribe(() => {
      this.searchText.set('');
      this.pageNumber.set(1);
    });
  }
}
