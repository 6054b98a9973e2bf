/*
 * Lists the stored templates with a filter by type, and lets each be edited or deleted. The data
 * comes from injectTemplatesOfPage, and after a successful save or deletion the local list is
 * changed through page.change, without loading it again. The labels of a template are worked out
 * from its type, since the same subTypeId means a help option for one type and an audience for
 * another.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { MentoringTemplateType, type MessageTemplate, MessageTemplateType } from '../../core/offers/message-template';
import { MessageTemplatesService } from '../../core/offers/message-templates.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { FoldCardComponent } from '../../shared/page-layout/fold-card.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { MessageTemplatesCreateEditComponent } from './message-templates-create-edit.component';
import { injectTemplatesOfPage } from './templates-of-page';

const icons = {
  [MessageTemplateType.MentoringTemplates]: 'school',
  [MessageTemplateType.WillingToHelpTemplates]: 'handshake',
  [MessageTemplateType.VolunteersTemplates]: 'volunteer_activism',
};

/**
 * Looked up with a subTypeId, which is a plain number; hence the wide key type.
 */
const audienceKeys: Readonly<Record<number, string>> = {
  [MentoringTemplateType.MentorTemplate]: 'mentor',
  [MentoringTemplateType.MenteeTemplate]: 'mentee',
  [MentoringTemplateType.Both]: 'mentorAndMentee',
};

/** The prepared messages of the platform, or of a group of volunteers; each opens to be changed. */
@Component({
  selector: 'message-templates',
  imports: [
    AwaitedComponent,
    FoldCardComponent,
    MatIcon,
    MessageTemplatesCreateEditComponent,
    PageHeadComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './message-templates.component.html',
  host: { class: 'stack narrow' },
})
export class MessageTemplatesComponent {
  private readonly messageTemplatesService = inject(MessageTemplatesService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly ask = injectAsk();

  protected readonly page = injectTemplatesOfPage();
  protected readonly icons = icons;
  /**
   * The type null stands for no filter and is also the initial value of filterType.
   */
  protected readonly filters = [
    { type: null, titleKey: 'all', id: null },
    { type: MessageTemplateType.MentoringTemplates, titleKey: 'mentoring', id: 'mentoring_rb' },
    { type: MessageTemplateType.WillingToHelpTemplates, titleKey: 'willingToHelp', id: 'willing_to_help_rb' },
  ];
  protected readonly filterType = signal<MessageTemplateType | null>(null);
  /**
   * Needed because hidden templates are still in the list, so its length does not tell whether
   * anything is visible.
   */
  protected readonly hasMatches = computed(() => this.page.templates().some((template) => this.matches(template)));

  /** Those that do not match are only hidden: somebody may have begun to change them. */
  protected matches({ type }: MessageTemplate): boolean {
    return this.filterType() === null || type === this.filterType();
  }

  /** Whom or what it is for. */
  protected kindOf({ type, subTypeId, subTypeIds = [] }: MessageTemplate): string {
    const subjects = this.page.subjects();
    switch (type) {
      case MessageTemplateType.VolunteersTemplates:
        // Ids without a loaded subject drop out, as the empty array adds nothing. With subjects 5
        // "Tea" and 8 "Walks", the ids 5, 8 and 9 give "Tea, Walks".
        return subjects.flatMap(({ id, title }) => (subTypeIds.includes(id) ? title : [])).join(', ');
      case MessageTemplateType.WillingToHelpTemplates: {
        // The id alone does not tell seeking from offering; the flag of the loaded subject does.
        // An option that is not found counts as willing to help.
        const isSought = subjects.some((subject) => subject.id === subTypeId && subject.isSought);
        return this.languageService.translate(isSought ? 'seekingHelp' : 'willingToHelp');
      }
      default:
        // For mentoring the subTypeId is the audience: 3, say, is looked up in audienceKeys, and
        // the key found there is translated.
        return `${this.languageService.translate('mentoring')} · ${this.languageService.translate(audienceKeys[subTypeId!])}`;
    }
  }

  /** The option that it is for, or the subject in the administrator's language or else the platform's. */
  protected titleOf({ type, subTypeId, messageTemplateTranslations: texts }: MessageTemplate): string {
    if (type === MessageTemplateType.WillingToHelpTemplates) {
      // These templates are stored with an empty title, see templateOf, so the name of the option
      // takes its place.
      return this.page.subjects().find(({ id }) => id === subTypeId)?.title ?? '';
    }
    const { currentLanguage, defaultSharedLanguageId } = this.languageService;
    // The || matters: an empty title, not just an absent one, falls back to the default language.
    // Without a text there either, the result is an empty string.
    return texts[currentLanguage()]?.title || (texts[defaultSharedLanguageId()]?.title ?? '');
  }

  protected logCreation(event: string): void {
    this.eventLogService.log('adminend', `mentoring_templates_${event}`);
  }

  protected takeOver(saved: MessageTemplate): void {
    this.eventLogService.log('adminend', 'mentoring_templates_edit', { target: String(saved.localizedItemId) });
    // Replaced in place by id, so the order of the list stays the same.
    this.page.change((templates) =>
      templates.map((template) => (template.localizedItemId === saved.localizedItemId ? saved : template)),
    );
    this.notices.tell('UpdateSuccessful');
  }

  protected async delete({ localizedItemId: id }: MessageTemplate): Promise<void> {
    // Nothing is logged or sent unless the question is answered with yes.
    const isSure = await this.ask({
      dialogTitleKey: 'deleteMentoringTemplate',
      dialogContentKey: 'areYouSureYouWantToDeleteTemplate',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isSure) {
      this.eventLogService.log('adminend', 'mentoring_templates_delete', { target: String(id) });
      // The template leaves the list only after the server has confirmed. On failure the list
      // stays as it is and the error goes to failureIsTold.
      this.messageTemplatesService.deleteMessageTemplate(id, this.page.group()?.groupId).subscribe({
        next: () => this.page.change((templates) => templates.filter(({ localizedItemId }) => localizedItemId !== id)),
        error: failureIsTold,
      });
    }
  }
}
