import { inject, Service, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { MemberScope } from '../member/member-scope';
import { EventLogService } from '../usage-events/event-log.service';
import { pageViewOf } from './page-view-events';

/** Where the member has been since the page was loaded, and the way back. */
@Service()
export class RoutingStateService {
  private readonly router = inject(Router);
  private readonly eventLogService = inject(EventLogService);
  private readonly history = signal<readonly string[]>([]);

  constructor() {
    // The way back must not lead to the pages of the member before.
    inject(MemberScope).ended$.subscribe(() => this.history.set([]));
  }

  /** Starts recording; the root page calls it once. */
  loadRouting(): void {
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(({ urlAfterRedirects }) => {
      this.history.update((history) => [...history, urlAfterRedirects]);
      const pageView = pageViewOf(urlAfterRedirects);
      if (pageView) {
        this.eventLogService.log('userend', pageView.eventName, pageView.fields);
      }
    });
  }

  isUnderThanOneState(): boolean {
    return this.history().length <= 1;
  }

  getPreviousUrl(): string {
    return this.tryGetPreviousUrl() ?? 'redirectToRoot';
  }

  tryGetPreviousUrl(): string | undefined {
    return this.history().at(-2);
  }

  back(): void {
    void this.router.navigateByUrl(this.getPreviousUrl()).then((hasLeft) => {
      // The navigation has recorded the previous address again. Whoever stayed on the page keeps the way back.
      if (hasLeft) {
        this.history.update((history) => [...history.slice(0, -3), history.at(-1)!]);
      }
    });
  }

  /** The page on show has taken the place of a form. The one before that may be the same. */
  leaveOutForm(): void {
    this.history.update((history) => {
      const page = history.at(-1)!;
      const before = history.slice(0, -2);
      return before.at(-1) === page ? before : [...before, page];
    });
  }

  tryGoBack(): boolean {
    if (this.tryGetPreviousUrl() === undefined) {
      return false;
    }
    this.back();
    return true;
  }
}
