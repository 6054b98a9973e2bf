/*
 * Keeps the state and the route test that parent and child menu entries share. Everything derives
 * from the required shown input: item is unwrapped from it, and title and isInRoute are computed
 * from item. The open state takes isInRoute once, at the start, and after that changes through
 * presses, so a later navigation by itself neither unfolds nor folds a list.
 */
import { computed, Directive, inject, input, type OnInit, type Signal, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { NavbarItem } from '../../../core/menu/navbar-item';
import type { ShownItem } from '../../../core/menu/shown-items';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';

/** What the entries of a side menu have in common: whether they lead to the page in view, and whether their list is open. */
@Directive()
export abstract class MenuEntry implements OnInit {
  private readonly router = inject(Router);
  private readonly activatedRoute = inject(ActivatedRoute);
  private readonly eventLogService = inject(EventLogService);
  protected readonly languageService = inject(LanguageService);

  readonly shown = input.required<ShownItem>();
  readonly isOpen = signal(false);

  protected readonly item = computed(() => this.shown().item);
  protected readonly title: Signal<string> = computed(() => this.languageService.translate(this.item().title));
  /** The page in view is that of the entry, or lies below it. */
  protected readonly isInRoute = computed(() => this.leadsHere(this.item()));

  ngOnInit(): void {
    // Required inputs can be read here but not yet in the constructor, where reading shown would
    // throw.
    this.isOpen.set(this.isInRoute());
  }

  protected toggleSubTree(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }

  protected choose(): void {
    this.isOpen.set(true);
    this.eventLogService.log('userend', 'navbar_item_click', { target: this.title() });
  }

  protected leadsHere({ routerLink, exact, subitems }: NavbarItem): boolean {
    // Read for its signal alone: isInRoute is computed again after each finished navigation, and
    // would otherwise keep its old answer.
    this.router.lastSuccessfulNavigation();
    const others = { queryParams: 'ignored', fragment: 'ignored', matrixParams: 'ignored' } as const;
    const isHere =
      routerLink &&
      this.router.isActive(this.router.createUrlTree([routerLink], { relativeTo: this.activatedRoute }), {
        paths: exact ? 'exact' : 'subset',
        ...others,
      });
    // An entry without a link of its own still counts as soon as an entry at any depth below it
    // leads here.
    return isHere || Boolean(subitems?.some((subitem) => this.leadsHere(subitem)));
  }
}
