/*
 * Derives the cards about a member from the profile that `ProfilePage` shares. Each group is a
 * computed signal that follows the profile and drops what has no text, so the template can rely on
 * an empty list meaning no card. Education goes through `sectionOf`, which splits fields into
 * blocks, while the other groups stay flat. Questions and jobs also depend on whether the member
 * has registered.
 */
import { Component, computed, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { CategoryFieldSectionType } from '../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { dayOf } from '../../core/dates/calendar-day';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { fieldOfType, fieldsOfSection, groupIndexesOf, textsOf } from '../model/profile-fields';
import type { UserWorkExperience } from '../model/user-profile';
import { ProfilePage } from './profile-page';

/** What members told about themselves. A card shows only when it has something to show. */
@Component({
  selector: 'profile-information',
  imports: [MatIcon, TranslatePipe],
  templateUrl: './profile-information.component.html',
  styleUrls: ['./topics.scss', './profile-information.component.scss'],
})
export class ProfileInformationComponent {
  private readonly page = inject(ProfilePage);
  private readonly znDateTimeService = inject(ZnDateTimeService);

  protected readonly profile = this.page.profile;
  protected readonly textsOf = textsOf;
  /**
   * Built once with the component, since `inject` works only while it is being created.
   */
  protected readonly schoolName = [{ replace: '#SchoolName#', with: inject(HorizontalSettingsService).schoolName }];

  /** Sections with one block for each degree or school. */
  protected readonly education = computed(() =>
    [
      this.sectionOf(CategoryFieldSectionType.MajorFieldsSection, 'account_balance', 'categoryFieldsMajorFields'),
      this.sectionOf(CategoryFieldSectionType.EducationFieldsSection, 'school', 'categoryFieldsEducationFields'),
    ].filter(({ blocks }) => blocks.length > 0),
  );
  /**
   * Texts are worked out here once and travel with the icon and title key. A list without any is
   * removed, so a member with an industry but no job function gets one entry.
   */
  protected readonly lists = computed(() =>
    [
      { icon: 'business', titleKey: 'industry', type: CategoryFieldType.IndustryField },
      { icon: 'work', titleKey: 'jobFunction', type: CategoryFieldType.JobFunctionField },
    ]
      .map((list) => ({ ...list, texts: textsOf(fieldOfType(this.profile(), list.type)) }))
      .filter(({ texts }) => texts.length > 0),
  );
  protected readonly otherFields = computed(() =>
    fieldsOfSection(this.profile(), CategoryFieldSectionType.OtherFieldsSection).filter(
      (field) => textsOf(field).length > 0,
    ),
  );
  /**
   * Reading `isPrepopulated` first means that answers are not even looked up for somebody who has
   * not registered.
   */
  protected readonly questions = computed(() =>
    this.page.isPrepopulated()
      ? []
      : fieldsOfSection(this.profile(), CategoryFieldSectionType.QuestionFieldsSection).filter(
          (field) => textsOf(field).length > 0,
        ),
  );
  /**
   * A profile without work experiences counts as one with an empty list.
   */
  protected readonly jobs = computed(() =>
    this.page.isPrepopulated() ? [] : (this.profile().userWorkExperiences ?? []),
  );

  protected periodOf({ startDate, endDate }: UserWorkExperience): string {
    // A missing date is passed on as it is, and only a present one goes through `dayOf`, so a job
    // without an end date does not fail here.
    const [start, end] = [startDate, endDate].map((date) => date && dayOf(date));
    return this.znDateTimeService.getStartToEndDateDurationForJob(start, end);
  }

  /**
   * Turns the fields of a section into one block for each group index. With two fields and the
   * group indexes 0 and 1, it gives two blocks, each pairing the title of a field with its text in
   * that group.
   */
  private sectionOf(section: CategoryFieldSectionType, icon: string, titleKey: string) {
    const fields = fieldsOfSection(this.profile(), section);
    // Several texts of one field in the same group become one, such as "A, B". A field with
    // nothing in this group yields an empty string and is left out of the block.
    const blocks = groupIndexesOf(fields).map((group) =>
      fields
        .map(({ title, ...field }) => ({ title, text: textsOf({ title, ...field }, group).join(', ') }))
        .filter(({ text }) => text),
    );
    // Blocks that lost all their fields go too; otherwise `education` would keep a section with
    // nothing in it.
    return { icon, titleKey, blocks: blocks.filter(({ length }) => length > 0) };
  }
}
