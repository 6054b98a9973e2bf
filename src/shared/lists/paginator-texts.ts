import { effect, inject, Injectable } from '@angular/core';
import { MatPaginatorIntl } from '@angular/material/paginator';
import { LanguageService } from '../../core/translations/language.service';

/** The paginator's words in the member's language. */
@Injectable()
export class PaginatorTexts extends MatPaginatorIntl {
  constructor() {
    super();
    const languageService = inject(LanguageService);
    effect(() => {
      this.itemsPerPageLabel = languageService.translate('itemsPerPage');
      this.firstPageLabel = languageService.translate('firstPage');
      this.previousPageLabel = languageService.translate('previous');
      this.nextPageLabel = languageService.translate('next');
      this.lastPageLabel = languageService.translate('lastPage');
      this.changes.next();
    });
  }

  override getRangeLabel = (page: number, pageSize: number, length: number): string =>
    `${Math.min(page * pageSize + 1, length)} – ${Math.min((page + 1) * pageSize, length)} / ${length}`;
}
