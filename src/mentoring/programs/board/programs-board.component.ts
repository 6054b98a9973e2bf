/*
 * Shows the mentoring programs kept in the NgRx store and starts what can be done with them:
 * adding, editing and deleting. The list isn't held here: the constructor asks for it by an
 * action, a signal from the store brings it back, and leaving the page dispatches a reset. The
 * addresses of the form are built from place(), which also says whether an administrator is
 * looking. A deletion goes to the back end first and is told to the store once that has worked.
 */
import { Component, computed, DestroyRef, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { orElse } from '../../../core/helpers/or-else';
import { UsersService } from '../../../core/member/users.service';
import { SubscriptionService } from '../../../core/settings/subscription.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { DialogMediumComponent } from '../../../shared/dialogs/ready-made/dialog-medium.component';
import type { MediumDialogData } from '../../../shared/dialogs/ready-made/medium-dialog-data';
import { EditDeleteMenuBuilder } from '../../../shared/menus/edit-delete-menu-builder';
import { ItemMenuComponent } from '../../../shared/menus/item-menu.component';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { MentoringProgramsService } from '../mentoring-programs.service';
import { ProgramDetailsComponent } from '../program-details.component';
import { injectProgramsPlace } from '../programs-place';
import { mentoringProgramsFeature } from '../programs-state';
import { MentoringProgramsActions } from '../programs.actions';

/** The mentoring programs that somebody runs; for administrators all of them. */
@Component({
  selector: 'programs-board',
  imports: [
    ItemMenuComponent,
    MatIcon,
    PageHeadComponent,
    ProgramDetailsComponent,
    RouterLink,
    ScrollTriggerComponent,
    TranslatePipe,
  ],
  templateUrl: './programs-board.component.html',
  styles: `
    .card {
      position: relative;
    }

    .name {
      font: var(--t-3);
    }

    .halves {
      align-items: stretch;
    }

    zn-item-menu {
      position: relative;
      z-index: 1;
      margin: -8px -10px -8px 0;
    }

    zn-item-menu:dir(rtl) {
      margin: -8px 0 -8px -10px;
    }
  `,
  host: { class: 'stack' },
})
export class ProgramsBoardComponent {
  private readonly store = inject(Store);
  private readonly programsService = inject(MentoringProgramsService);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly router = inject(Router);
  private readonly dialog = inject(MatDialog);
  private readonly ask = injectAsk();
  private readonly cdnUrl = inject(ZnEnvironment).cdnUrl;

  protected readonly currentUser = inject(UsersService).currentUser;
  protected readonly place = injectProgramsPlace();
  protected readonly programs = this.store.selectSignal(mentoringProgramsFeature.selectProgramsBoard);
  /**
   * The builder's first group has to hold edit and then delete, since the two are told apart by
   * position alone; in the other order, members would get the entry for deleting. The result is
   * again a list of groups, here with a single one. It reads place(), so it is worked out anew
   * when that changes.
   */
  protected readonly menu = computed(() => {
    const [edit, remove] = EditDeleteMenuBuilder.buildEditDeleteMenu(
      this.languageService.translate('mentorPrograms_EditProgram'),
      this.languageService.translate('mentorPrograms_DeleteProgram'),
    )[0]!;
    return [this.place().isAdmin ? [edit!, remove!] : [edit!]];
  });

  constructor() {
    this.store.dispatch(MentoringProgramsActions.loadProgramsBoard());
    this.eventLogService.log(this.place().channel, 'program_view_all');
    // The store outlives the page, so without this the programs would stay there after leaving.
    // The DestroyRef is injected here because inject() works during construction but not in a
    // later callback.
    inject(DestroyRef).onDestroy(() => this.store.dispatch(MentoringProgramsActions.resetProgramsBoard()));
  }

  /**
   * Nothing is returned: further programs show up through the programs signal once the store has
   * them.
   */
  protected getMore(): void {
    this.store.dispatch(MentoringProgramsActions.loadMorePrograms());
  }

  /** Opens the form, unless the platform has as many programs as it may have. */
  protected async add(): Promise<void> {
    const { totalCount } = this.programs();
    // The settings are asked for at each click. Where null comes instead of them, the quota is
    // undefined and the form opens as if there were no limit.
    const settings = await firstValueFrom(this.subscriptionService.getFeatureSettings().pipe(orElse(null)));
    const quota = settings?.maxAllowedMentoringPrograms;
    // A quota of 0 or none sets no limit, and a total that isn't known yet holds nobody back. With
    // a quota of 5, a total of 4 goes on to the form, while 5 opens the dialog and ends here.
    if (quota && totalCount !== null && totalCount >= quota) {
      const data: MediumDialogData = {
        dialogTitle: 'MentoringPrograms_Plan',
        dialogContent: 'MentoringPrograms_YouHaveReachedYourLimitSpeakToYourAccountManager',
        imgPath: `${this.cdnUrl}/global/mentoring/mentoring-programs-limit.svg`,
      };
      this.dialog.open(DialogMediumComponent, { data });
      return;
    }
    this.eventLogService.log('adminend', 'program_create_form_begin');
    void this.router.navigateByUrl(`${this.place().board}/create`);
  }

  protected logView(target: string): void {
    this.eventLogService.log(this.place().channel, 'program_view', { target });
  }

  /**
   * Whatever isn't 'delete' counts as editing, so a further menu entry needs a branch of its own
   * before the lines for the form.
   */
  protected choose(action: string, id: string): void {
    if (action === 'delete') {
      void this.delete(id);
      return;
    }
    this.eventLogService.log(this.place().channel, 'program_edit_form_begin', { target: id });
    void this.router.navigateByUrl(`${this.place().board}/edit/${id}`);
  }

  private async delete(programId: string): Promise<void> {
    this.eventLogService.log('adminend', 'program_delete_begin', { target: programId });
    const isConfirmed = await this.ask({
      dialogTitleKey: 'mentorPrograms_SureRemoveProgram',
      dialogContentKey: 'mentorPrograms_NotAbleRecoverTheProgram',
      approveButtonTextKey: 'mentorPrograms_RemoveProgram',
      isWarning: true,
    });
    // Without a yes nothing is sent, and the log then holds a begin without an end. The end is
    // logged with the confirmation, before the back end has answered.
    if (isConfirmed) {
      this.eventLogService.log('adminend', 'program_delete_end', { target: programId });
      this.programsService.deleteProgram(programId).subscribe({
        // Dispatched after the back end has answered, so a deletion that fails leaves the store as
        // it was.
        next: () => this.store.dispatch(MentoringProgramsActions.deleteProgramSuccess({ programId })),
        error: failureIsTold,
      });
    }
  }
}
