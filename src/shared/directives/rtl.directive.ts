import { computed, Directive, inject, input } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';

/** Gives an element the writing direction of its text, or of another text. */
@Directive({ selector: '[znRtl]', host: { '[attr.dir]': 'direction()' } })
export class RtlDirective {
  private readonly languageService = inject(LanguageService);

  readonly data = input<string | null>(null);

  protected readonly direction = computed(() => {
    const data = this.data();
    return data === null ? 'auto' : this.languageService.setDirectionRtl(data);
  });
}
