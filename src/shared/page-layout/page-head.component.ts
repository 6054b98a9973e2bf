import { Component, computed, inject, Injector, input } from '@angular/core';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { injectPageEntry } from '../../core/menu/page-entries';
import { LanguageService } from '../../core/translations/language.service';

/**
 * The head of a page: its title with what can be done here beside it, and `.tabs` below. A `.way-back` stands above the
 * title.
 */
@Component({
  selector: 'zn-page-head',
  template: `
    <div class="page-head">
      <ng-content select=".way-back" />
      @if (names().heading !== null) {
        <hgroup>
          @if (names().section; as section) {
            <p class="small soft">{{ section }}</p>
          }
          @if (isPart() || group()) {
            <h2 [attr.id]="titleId()">
              <bdi>{{ names().heading }}</bdi>
            </h2>
          } @else {
            <h1 [attr.id]="titleId()">
              <bdi>{{ names().heading }}</bdi>
            </h1>
          }
          @if (line(); as line) {
            <p class="soft" [attr.id]="lineId()">{{ line }}</p>
          }
        </hgroup>
      }
      <ng-content />
    </div>
    <ng-content select=".tabs" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PageHeadComponent {
  private readonly injector = inject(Injector);
  private readonly entry = injectPageEntry();
  /** Its name stands above all of its pages. */
  protected readonly group = injectGroupOfPage();

  /**
   * Shown where no entry of a menu leads to the page, which goes by the name of that entry otherwise. None where the title
   * has something of its own around it: it stands inside then.
   */
  readonly heading = input<string | null>(null);
  /** What the page belongs to, in small letters above the title. */
  readonly section = input<string>();
  /** Says below the title what the page is for. */
  readonly line = input<string>();
  /** For a page inside another one, which has the title of the whole. Those of a group always are. */
  readonly isPart = input(false);
  readonly titleId = input<string>();
  readonly lineId = input<string>();

  protected readonly names = computed(() => {
    const entry = this.entry();
    if (!entry) {
      return { heading: this.heading(), section: this.section() };
    }
    const texts = this.injector.get(LanguageService);
    return { heading: texts.translate(entry.title), section: entry.section && texts.translate(entry.section) };
  });
}
