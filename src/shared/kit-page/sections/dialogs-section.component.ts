import { Component, inject, signal } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { of } from 'rxjs';
import { DialogComponent } from '../../dialogs/dialog.component';
import { FieldTranslationDialogComponent } from '../../dialogs/field-translation-dialog.component';
import { FloatingDialogComponent } from '../../dialogs/floating-dialog.component';
import { FormDialogComponent } from '../../dialogs/form-dialog.component';
import { ProgressBarDialogComponent } from '../../dialogs/progress-bar-dialog.component';
import { ApproveDialogComponent } from '../../dialogs/ready-made/approve-dialog.component';
import { DialogMediumComponent } from '../../dialogs/ready-made/dialog-medium.component';
import { DialogSmallComponent } from '../../dialogs/ready-made/dialog-small.component';
import { InfoDialogComponent } from '../../dialogs/ready-made/info-dialog.component';
import { YesNoDialogComponent } from '../../dialogs/yes-no-dialog.component';
import { SelectFilterComponent } from '../../selects/select-filter.component';
import { SelectComponent } from '../../selects/select.component';
import { AutocompleteChipsExtendedComponent } from '../../user-picker/autocomplete-chips-extended.component';
import { DownloadPrepopUsersDialogComponent } from '../../widgets/download-prepop-users-dialog.component';
import { KitStateComponent } from '../kit-state.component';

type Shown = 'plain' | 'wide' | 'form' | 'yesNo' | 'warning' | 'progress' | 'translation' | 'floating' | 'mail' | null;

/** The dialogs, each behind a button. */
@Component({
  selector: 'kit-dialogs-section',
  imports: [
    AutocompleteChipsExtendedComponent,
    DialogComponent,
    DownloadPrepopUsersDialogComponent,
    FieldTranslationDialogComponent,
    FloatingDialogComponent,
    FormDialogComponent,
    KitStateComponent,
    ProgressBarDialogComponent,
    SelectComponent,
    SelectFilterComponent,
    YesNoDialogComponent,
  ],
  templateUrl: './dialogs-section.component.html',
  host: { class: 'stack' },
})
export class DialogsSectionComponent {
  private readonly dialog = inject(MatDialog);

  protected readonly shown = signal<Shown>(null);
  protected readonly result = signal('');
  protected readonly colours = ['Red', 'Green', 'Blue'].map((title, id) => ({ id, title }));
  protected readonly people = { searchValues: () => of([{ id: 1, value: 'Hannah Brightwater' }]) };
  protected readonly translations = [{ id: 7, sharedLanguageId: 1, value: 'Treasurer' }];
  protected readonly save = () => Promise.resolve(true);

  protected openApprove(): void {
    this.tell(
      this.dialog.open(ApproveDialogComponent, {
        data: {
          dialogTitle: 'Approve 12 members?',
          dialogContent: 'They are told by e-mail.',
          dialogCaption: 'This takes a minute.',
        },
      }),
    );
  }

  protected openSmall(): void {
    this.tell(
      this.dialog.open(DialogSmallComponent, {
        data: {
          id: 'kit',
          dialogTitle: 'Delete this album?',
          dialogContent: 'Its 24 photos go with it.',
          confirmBtnTitle: 'Delete',
        },
      }),
    );
  }

  protected openChoice(): void {
    this.tell(
      this.dialog.open(DialogSmallComponent, {
        data: {
          id: 'kit',
          dialogTitle: 'This event repeats',
          buttons: [
            { type: 'basic', translationKey: 'cancel' },
            { type: 'stroked', translationKey: 'Only this one', isPrimaryColor: true },
            { type: 'flat', translationKey: 'All of them' },
          ],
        },
      }),
    );
  }

  protected openMedium(): void {
    this.tell(
      this.dialog.open(DialogMediumComponent, {
        data: {
          isCloseButton: true,
          dialogTitle: '#count# people are on their way',
          dialogContent: 'Thank you for <b>inviting</b> them.',
          translationReplacements: [{ replace: '#count#', with: 5 }],
          secondButtonText: 'Invite more',
        },
      }),
    );
  }

  protected openInfo(): void {
    this.tell(
      this.dialog.open(InfoDialogComponent, {
        data: {
          dialogTitle: 'Your request was sent',
          dialogMaterialIconName: 'mark_email_read',
          dialogSubTitle: 'What happens next',
          dialogSubContent: 'An administrator answers <b>within a week</b>.',
          cancelable: true,
        },
      }),
    );
  }

  private tell(dialog: ReturnType<MatDialog['open']>): void {
    dialog.afterClosed().subscribe((result) => this.result.set(String(result)));
  }
}
