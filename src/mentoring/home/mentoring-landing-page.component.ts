/*
 * Gathers the lists for the start page of the mentoring area. Four resources load independently,
 * so a slow list does not hold back the others. Computed signals then prepare what the template
 * shows: suggested mentors as they come, and companies, industries and job functions as entries of
 * one common shape. Each such entry carries the query with which the directory finds its mentors.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { orElse } from '../../core/helpers/or-else';
import { fullName } from '../../core/member/full-name';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { CarouselComponent } from '../../shared/lists/carousel.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { MentoringControlsComponent } from '../controls/mentoring-controls.component';
import { ClosestMentorsComponent } from './closest-mentors.component';
import type { TopCategoryItem } from './listed-mentors';
import { MentoringHomeService } from './mentoring-home.service';
import { type TopEntry, TopMentorsComponent } from './top-mentors.component';

/** The start of the mentoring area: who could mentor the member. What does not arrive is left out. */
@Component({
  selector: 'mentoring-landing-page',
  imports: [
    AvatarComponent,
    CarouselComponent,
    ClosestMentorsComponent,
    MatIcon,
    MentoringControlsComponent,
    PageHeadComponent,
    RouterLink,
    TopMentorsComponent,
    TranslatePipe,
    TwoColLayoutComponent,
  ],
  templateUrl: './mentoring-landing-page.component.html',
  styleUrl: './mentoring-landing-page.component.scss',
  host: { class: 'stack' },
})
export class MentoringLandingPageComponent {
  private readonly mentoringHomeService = inject(MentoringHomeService);

  /**
   * Templates reach only members of the class, so the imported function is made one.
   */
  protected readonly fullName = fullName;
  /**
   * A list of replacements for translated texts, in which the placeholder gives way to the name of
   * the school.
   */
  protected readonly schoolName = [{ replace: '#SchoolName#', with: inject(HorizontalSettingsService).schoolName }];

  /**
   * Has no default value, unlike the three lists below, so a pending answer can be told from an
   * empty one.
   */
  protected readonly mentors = rxResource({
    stream: () => this.mentoringHomeService.getMatchedMentors().pipe(orElse([])),
  });
  /**
   * Hides that difference again for those who only need the list: it is empty until the mentors
   * are there.
   */
  protected readonly suggested = computed(() => (this.mentors.hasValue() ? this.mentors.value() : []));

  /**
   * Starts as an empty list, so the value can be mapped at once without asking whether it has
   * arrived.
   */
  private readonly topCompanies = rxResource({
    stream: () => this.mentoringHomeService.getTopCompanies().pipe(orElse([])),
    defaultValue: [],
  });
  /**
   * Company 12 with 3 mentors becomes an entry with a count of 3 and a search for mentors with
   * companyId 12.
   */
  protected readonly companies = computed(() =>
    this.topCompanies.value().map(({ id, name, logoUrl, employes }): TopEntry => ({
      name,
      logoUrl,
      count: employes,
      search: { predefinedSearch: 'mentors', companyId: id },
    })),
  );

  private readonly topIndustries = rxResource({
    stream: () => this.mentoringHomeService.getTopIndustries().pipe(orElse([])),
    defaultValue: [],
  });
  /**
   * The function stands below the class as a constant. That works because it is first read when
   * this signal is computed, after the whole module has been evaluated.
   */
  protected readonly industries = computed(() => this.topIndustries.value().map(entryOf));

  private readonly topJobFunctions = rxResource({
    stream: () => this.mentoringHomeService.getTopJobFunctions().pipe(orElse([])),
    defaultValue: [],
  });
  /**
   * Job functions have the same shape as industries, so they go through the same conversion.
   */
  protected readonly jobFunctions = computed(() => this.topJobFunctions.value().map(entryOf));
}

/** Without a field the search finds every mentor. */
const entryOf = ({ value, mentorsCount, categoryFieldId, categoryFieldItemId }: TopCategoryItem): TopEntry => ({
  name: value,
  count: mentorsCount,
  search: {
    predefinedSearch: 'mentors',
    filterId: categoryFieldId ?? '',
    filterValues: categoryFieldItemId ?? '',
  },
});
