/*
 * Frames the page of one program: a way back to the board, the program's head as soon as the store
 * holds it, and the tabs with the pages below. The route's id drives it all. Each new id is
 * dispatched as a load, and the answer comes back through the store's selector. The tabs do not
 * wait for that answer: they are computed from the id, the place, the feature settings and the
 * page check, and so stand there even when the head is missing.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';
import { orElse } from '../../../core/helpers/or-else';
import { injectPageCheck } from '../../../core/navigation/area-pages';
import { namePage } from '../../../core/navigation/page-name';
import type { FeatureSettings } from '../../../core/settings/feature-settings';
import { SubscriptionService } from '../../../core/settings/subscription.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TabsComponent } from '../../../shared/page-layout/tabs.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ProgramDetailsComponent } from '../program-details.component';
import { injectProgramsPlace } from '../programs-place';
import { mentoringProgramsFeature } from '../programs-state';
import { MentoringProgramsActions } from '../programs.actions';

interface ProgramTab {
  path: string;
  /** As usage events call it. */
  name: string;
  textKey: string;
  /** What the platform must have for it. */
  feature?: keyof FeatureSettings;
}

/**
 * `path` does three things: it ends the address that the page check is asked about, it is the
 * tab's link, and it is the key by which a click finds the tab's name again. The tabs keep the
 * order of this list.
 */
const programTabs: readonly ProgramTab[] = [
  { path: 'users', name: 'Users', textKey: 'usersCapitals' },
  { path: 'matches', name: 'Matches', textKey: 'mentoringPrograms_MatchesCapitals' },
  {
    path: 'milestones',
    name: 'Milestones',
    textKey: 'mentoringMilestones_MilestonesCapitals',
    feature: 'isMentoringMilestonesEnabled',
  },
  {
    path: 'surveys',
    name: 'Surveys',
    textKey: 'mentoringSurveys_SurveysCapitals',
    feature: 'isMentoringSurveysEnabled',
  },
  { path: 'analytics', name: 'Analytics', textKey: 'analyticsCapitals' },
];

/** A program: its name and numbers, above the tabs with its people, pairs and milestones. */
@Component({
  selector: 'mentoring-program-container',
  imports: [MatIcon, PageHeadComponent, ProgramDetailsComponent, RouterLink, TabsComponent, TranslatePipe],
  template: `
    <zn-page-head>
      <a class="way-back" id="back-to-programs-board" [routerLink]="place().board">
        <mat-icon class="i small flip">arrow_back</mat-icon>{{ 'mentorPrograms_BackToPrograms' | translate }}
      </a>
    </zn-page-head>
    @if (program(); as program) {
      <program-details [program]="program">
        <h1 [id]="'program-title_' + program.id">
          <bdi>{{ program.name }}</bdi>
        </h1>
      </program-details>
    }
    <!-- Another program gets tabs of its own: their pages stay within one program. -->
    @for (id of [programId()]; track id) {
      <zn-tabs [navLinks]="tabs()" (tabItemClick)="log($event)" />
    }
  `,
  host: { class: 'stack' },
})
export class MentoringProgramContainerComponent {
  private readonly store = inject(Store);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly isPage = injectPageCheck();
  /**
   * Undefined as long as no settings have come, so the tabs that need a feature stay away until
   * then, while the others do not wait.
   */
  private readonly features = toSignal(inject(SubscriptionService).getFeatureSettings().pipe(orElse(null)));
  /**
   * The router keeps this component when just the id changes, hence a signal and not a value read
   * once. `paramMap` emits on subscription, which is what `requireSync` relies on.
   */
  protected readonly programId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((parameters) => parameters.get('id')!)),
    { requireSync: true },
  );

  protected readonly place = injectProgramsPlace();
  /**
   * Null while another program is being loaded, so the head of the one before does not stand above
   * the new one's tabs.
   */
  protected readonly program = this.store.selectSignal(mentoringProgramsFeature.selectProgramForView);
  /**
   * For program p1 in the member area, the page check gets `/mentoring/programs/p1/milestones`,
   * and that just when `isMentoringMilestonesEnabled` is on.
   */
  protected readonly tabs = computed(() =>
    programTabs
      .filter(
        ({ path, feature }) =>
          (!feature || this.features()?.[feature]) && this.isPage(`${this.place().board}/${this.programId()}/${path}`),
      )
      .map(({ path, textKey }) => ({ path, label: this.languageService.translate(textKey) })),
  );

  constructor() {
    namePage(() => this.program()?.name);
    effect(() => {
      // Read outside `untracked`, so that the id alone starts the effect again. What the dispatch
      // reads on its way must not become a dependency.
      const programId = this.programId();
      untracked(() => this.store.dispatch(MentoringProgramsActions.loadProgramForView({ programId })));
    });
  }

  protected log(path: string): void {
    // The `!` holds as long as the clicked path comes from `tabs`, which is built from this same
    // list. A click on `users` is logged as `program_view_Users_click`.
    const name = programTabs.find((tab) => tab.path === path)!.name;
    this.eventLogService.log(this.place().channel, `program_view_${name}_click`, { target: this.programId() });
  }
}
