import { Component, computed, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { ZnPrepopulatedUsersService } from '../../core/offers/zn-prepopulated-users.service';
import { LanguageService } from '../../core/translations/language.service';
import { InvitationService } from '../../directory/results/invitation.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { FoldCardComponent } from '../../shared/page-layout/fold-card.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { fieldOfType, nameOf, textsOf } from '../model/profile-fields';
import { BackToDirectoryComponent } from '../view/back-to-directory.component';
import { ProfileContactComponent } from '../view/profile-contact.component';
import { ProfileInformationComponent } from '../view/profile-information.component';
import { ProfilePage } from '../view/profile-page';
import { SocialMediaLinksBarComponent } from '../view/social-media-links-bar.component';

/** Somebody of the platform's lists who has not registered yet: what the list tells, and ways to invite them. */
@Component({
  selector: 'prepopulated-profile',
  imports: [
    AvatarComponent,
    BackToDirectoryComponent,
    FoldCardComponent,
    MatIcon,
    ProfileContactComponent,
    ProfileInformationComponent,
    SocialMediaLinksBarComponent,
    TranslatePipe,
  ],
  providers: [ProfilePage],
  templateUrl: './prepopulated-profile.component.html',
  host: { class: 'stack' },
})
export class PrepopulatedProfileComponent {
  private readonly router = inject(Router);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly ask = injectAsk();
  private readonly prepopulatedUsersService = inject(ZnPrepopulatedUsersService);
  private readonly notices = inject(NoticesService);
  private readonly languageService = inject(LanguageService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  protected readonly invitations = inject(InvitationService);
  protected readonly page = inject(ProfilePage);

  protected readonly profile = this.page.profile;
  protected readonly name = computed(() => nameOf(this.profile()));
  protected readonly jobTitle = computed(
    () => textsOf(fieldOfType(this.profile(), CategoryFieldType.JobTitleField))[0],
  );
  /** A list may hold it in any form. */
  protected readonly birthday = computed(() => this.dateTimeService.getFormattedDay(this.profile().dateOfBirth));

  protected async deleteUser(): Promise<void> {
    const [{ id }, name] = [this.profile(), this.name()];
    const isConfirmed = await this.ask({
      dialogTitleKey: 'deleteUser',
      dialogContent: this.languageService.translate('deleteUserMessage').replace('#UserFullName#', () => name),
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isConfirmed) {
      this.prepopulatedUsersService.deletePrepopulatedUser(id).subscribe({
        next: () => {
          // Somebody else may be on show by then.
          if (!this.hasGoneOn() && this.profile().id === id) {
            void this.router.navigateByUrl('/feed');
          }
          this.notices.tell(`${this.languageService.translate('deleted')} ${name}`);
        },
        error: failureIsTold,
      });
    }
  }
}
