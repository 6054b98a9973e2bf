import { Directive, ElementRef, Injector, type OnInit, PendingTasks, effect, inject, input } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';

/** Shows the translation of a key, markup included. The key is the directive's value or its element's text. */
@Directive({ selector: '[znTranslate]' })
export class TranslateDirective implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly languageService = inject(LanguageService);
  private readonly pendingTasks = inject(PendingTasks);
  private readonly injector = inject(Injector);

  readonly znTranslate = input('');

  ngOnInit(): void {
    const text = this.host.textContent?.trim();
    effect(() => this.show(this.languageService.translate(this.znTranslate() || text)), { injector: this.injector });
  }

  /** Few texts hold markup, so the sanitiser is loaded for those only. */
  private show(text: string): void {
    if (!/[<&]/.test(text)) {
      this.host.textContent = text;
      return;
    }
    this.host.textContent = '';
    this.pendingTasks.run(async () => {
      const { sanitiseHtml } = await import('../../core/browser/sanitise-html');
      this.host.innerHTML = sanitiseHtml(text);
    });
  }
}
