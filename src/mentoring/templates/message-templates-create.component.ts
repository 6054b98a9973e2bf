/*
 * Shows an empty template form once the templates and subjects of the page are loaded, and handles
 * what happens after each save. A saved template is first added to the page's list, then a dialog
 * asks whether to write another. Depending on the answer the same form is cleared for reuse, or
 * the router goes back to the list of templates.
 */
import { Component, inject, viewChild } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { type MessageTemplate, MessageTemplateType } from '../../core/offers/message-template';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DialogMediumComponent } from '../../shared/dialogs/ready-made/dialog-medium.component';
import type { MediumDialogData } from '../../shared/dialogs/ready-made/medium-dialog-data';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { MessageTemplatesCreateEditComponent } from './message-templates-create-edit.component';
import { injectTemplatesOfPage } from './templates-of-page';

/** Writes new message templates, one after the other. */
@Component({
  selector: 'message-templates-create',
  imports: [
    AwaitedComponent,
    MatIcon,
    MessageTemplatesCreateEditComponent,
    PageHeadComponent,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    <zn-page-head [heading]="'createATemplate' | translate">
      <a class="way-back" routerLink=".."
        ><mat-icon class="i small flip">arrow_back</mat-icon>{{ 'templates' | translate }}</a
      >
    </zn-page-head>
    <section class="card">
      @if (page.stored.hasValue()) {
        <message-templates-create-edit
          [group]="page.group()"
          [subjects]="page.subjects()"
          [takenIds]="page.takenIds()"
          (saved)="goOn($event)"
        />
      } @else {
        <zn-awaited [of]="page.stored" />
      }
    </section>
  `,
  host: { class: 'stack narrow' },
})
export class MessageTemplatesCreateComponent {
  private readonly eventLogService = inject(EventLogService);
  private readonly environment = inject(ZnEnvironment);
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly leadOn = injectLeadOn();
  private readonly form = viewChild(MessageTemplatesCreateEditComponent);

  protected readonly page = injectTemplatesOfPage();

  protected async goOn(template: MessageTemplate): Promise<void> {
    // Comes before the question, so that takenIds already includes the option of this template
    // when the form is used for the next one.
    this.page.change((templates) => [...templates, template]);
    const wantsAnother = await this.askForAnother();
    // Logged when the dialog has closed, whichever way it was answered.
    this.eventLogService.log('adminend', 'mentoring_templates_save', {
      target: '0',
      type: template.type === MessageTemplateType.MentoringTemplates ? 'mentoring' : 'willing',
    });
    if (wantsAnother) {
      this.eventLogService.log('adminend', 'mentoring_templates_click_create_another');
      // The form component is kept and not created anew, so its fields have to be emptied by hand.
      this.form()?.clear();
    } else {
      // The address is relative to this route, so the same code leads to the right list for the
      // platform and for a group.
      void this.leadOn(this.router.createUrlTree(['..'], { relativeTo: this.route }));
    }
  }

  /**
   * Opens the success dialog and waits until it is closed. The second button is the one that
   * offers another template.
   */
  private async askForAnother(): Promise<boolean> {
    const data: MediumDialogData = {
      dialogTitle: 'SuccessExclamationMark',
      dialogContent: 'templatePublishedSuccessfully',
      animationPath: `${this.environment.cdnUrl}/global/mentoring/animations/mentoring-templates.json`,
      firstButtonText: 'goToTemplatesCapitals',
      secondButtonText: 'createAnotherTemplateCapitals',
    };
    const dialog = this.dialog.open<DialogMediumComponent, MediumDialogData, number>(DialogMediumComponent, { data });
    // Only the result 2 means yes. A dialog that is dismissed without a result gives undefined,
    // which counts as no and leads back to the list.
    return (await firstValueFrom(dialog.afterClosed())) === 2;
  }
}
