import { afterEveryRender, afterNextRender, DOCUMENT, inject, Injector, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, pairwise } from 'rxjs';
import { pathOf } from './page-address';

/** What had the focus, then all that is around it, each with what stood before it. */
interface Place {
  path: readonly { element: HTMLElement; before: Element | null }[];
  wasDisabled?: boolean;
}

/**
 * Looks after those who listen or use the keyboard: it takes them to the content of a page that came without the
 * browser loading one, and keeps their place when what they were on is gone.
 */
@Service()
export class PageFocusService {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  /** In the page and in each dialog over it. */
  private readonly places = new WeakMap<Element, Place>();

  /** The root page calls it once. */
  follow(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ urlAfterRedirects }) => pathOf(urlAfterRedirects)),
        pairwise(),
        filter(([before, now]) => before !== now),
      )
      .subscribe(() => {
        this.places.delete(this.document.body);
        afterNextRender(() => this.arrive(), { injector: this.injector });
      });
    this.document.addEventListener('focusin', ({ target }) => this.remember(target as HTMLElement));
    // Whoever clicks beside everything wants to leave the field.
    this.document.addEventListener('mousedown', () => this.places.delete(this.upperLayer()), { capture: true });
    afterEveryRender(() => this.keepPlace(), { injector: this.injector });
  }

  enterContent(): void {
    this.enter(this.document.querySelector('main'));
  }

  /** Gives the focus to an element that does not take it by itself. */
  enter(element: HTMLElement | null | undefined): void {
    if (element) {
      element.tabIndex = -1;
      element.focus({ preventScroll: true });
    }
  }

  /** A page may have its own first place, and a dialog may stay open over several pages. */
  private arrive(): void {
    if (!this.document.activeElement?.closest('main, dialog, [role=dialog]')) {
      this.enterContent();
    }
  }

  private remember(target: HTMLElement): void {
    const layer = target.closest('[role=dialog]');
    // Menus and lists of options give the focus back by themselves.
    if (!layer && target.closest('.cdk-overlay-container')) {
      return;
    }
    const path = [];
    for (let element: HTMLElement | null = target; element; element = element.parentElement) {
      path.push({ element, before: element.previousElementSibling });
    }
    this.places.set(layer ?? this.document.body, { path });
  }

  /** What had the focus may be gone, or have been switched off for a while. */
  private keepPlace(): void {
    const { activeElement, body } = this.document;
    const isLost = activeElement === body;
    if (!isLost && !activeElement?.matches(':disabled')) {
      return;
    }
    const layer = this.upperLayer();
    const place = this.places.get(layer);
    const element = place?.path[0]!.element;
    if (element?.isConnected && element.matches(':disabled')) {
      place!.wasDisabled = true;
    } else if (isLost && element?.isConnected && place!.wasDisabled) {
      element.focus({ preventScroll: true });
    } else if (isLost && place && !element!.isConnected) {
      this.places.delete(layer);
      this.enterPlace(place);
    }
  }

  /** What stands there now, or else what is around it. */
  private enterPlace({ path }: Place): void {
    const index = path.findIndex(({ element }) => element.isConnected);
    const around = path[index]!.element;
    const { before } = path[index - 1]!;
    let next = before?.isConnected ? before.nextElementSibling : around.firstElementChild;
    while (next && !(next as HTMLElement).offsetWidth) {
      next = next.nextElementSibling;
    }
    const element = (next ?? around) as HTMLElement;
    if (element.tabIndex >= 0) {
      element.focus({ preventScroll: true });
    } else {
      this.enter(element);
    }
  }

  /** Widgets leave dialogs of theirs in the page while these are closed. */
  private upperLayer(): Element {
    const dialogs = [...this.document.querySelectorAll<HTMLElement>('[role=dialog]')];
    return dialogs.findLast(({ offsetWidth }) => offsetWidth) ?? this.document.body;
  }
}
