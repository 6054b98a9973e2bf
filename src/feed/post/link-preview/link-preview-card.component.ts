import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { DomSanitizer } from '@angular/platform-browser';
import { debounceTime, distinctUntilChanged, filter, map, merge, of, startWith, switchMap } from 'rxjs';
import { sanitiseHtml } from '../../../core/browser/sanitise-html';
import { orElse } from '../../../core/helpers/or-else';
import { toPlainText } from '../../../core/helpers/strip-html';
import { UrlHelper } from '../../../core/helpers/url-helper';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { EmbedlyService } from './embedly.service';

/** Shows where the first link of a text leads, whether the text is finished or still being typed. */
@Component({
  selector: 'link-preview-card',
  imports: [TranslatePipe],
  templateUrl: './link-preview-card.component.html',
  styleUrl: './link-preview-card.component.scss',
})
export class LinkPreviewCardComponent {
  private readonly embedlyService = inject(EmbedlyService);
  private readonly sanitizer = inject(DomSanitizer);

  readonly feedInput = input<string | null>();
  /** A text that is still being typed. */
  readonly typedText = input<string>();

  private readonly typed = toObservable(this.typedText).pipe(
    filter((text) => text !== undefined),
    debounceTime(200),
  );

  /** A card of a former address must not stay beside a new one, so each address starts without a card. */
  protected readonly page = toSignal(
    merge(toObservable(this.feedInput), this.typed).pipe(
      map(firstAddressIn),
      distinctUntilChanged(),
      switchMap((address) =>
        address ? this.embedlyService.getMetaData(address).pipe(orElse(null), startWith(null)) : of(null),
      ),
    ),
    { initialValue: null },
  );
  protected readonly player = computed(() => {
    const html = this.page()?.media?.html;
    return html ? this.sanitizer.bypassSecurityTrustHtml(sanitiseHtml(html, { keepFrames: true })) : null;
  });
}

function firstAddressIn(text: string | null | undefined): string {
  return UrlHelper.getFirstUrl(toPlainText(text));
}
