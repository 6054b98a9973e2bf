/*
 * Holds one reactive form for a message template and saves it as a new or a changed one. The form
 * is built from the inputs by templateForm, and whenever the type changes, adaptToType switches
 * its fields on or off. Saving stops at an invalid form and shows the language to correct;
 * otherwise templateOf turns the values into a template, which goes to the service and then out
 * through the saved output. A parent that keeps the form for another template has to call clear()
 * itself.
 */
import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { FormGroupDirective, ReactiveFormsModule } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { finalize, map, type Observable, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import type { GroupData } from '../../core/groups/group-data';
import { type MessageTemplate, MessageTemplateType } from '../../core/offers/message-template';
import { MessageTemplatesService } from '../../core/offers/message-templates.service';
import { isHeld } from '../../core/saving/hold';
import { SharedForm } from '../../core/saving/shared-form';
import { LanguageService } from '../../core/translations/language.service';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { focusFirstError } from '../../shared/form-field/focus-first-error';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { languageToCorrect } from '../../shared/messages/language-to-correct';
import { LanguageToggleComponent } from '../../shared/messages/language-toggle.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RichTextComponent } from '../../shared/rich-text/rich-text.component';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { MentoringRolesComponent } from '../milestones/mentoring-roles.component';
import { adaptToType, type TemplateForm, templateForm, templateOf, textLimits } from './template-form';
import type { TemplateSubject } from './template-subject';

/** Writes a message template in every language: a new one, or the one that it is given. */
@Component({
  selector: 'message-templates-create-edit',
  imports: [
    FieldErrorPipe,
    FORM_FIELD,
    LanguageToggleComponent,
    MatIcon,
    MatInput,
    MatOption,
    MatSelect,
    MentoringRolesComponent,
    ReactiveFormsModule,
    RichTextComponent,
    SelectFilterComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './message-templates-create-edit.component.html',
})
export class MessageTemplatesCreateEditComponent {
  private readonly messageTemplatesService = inject(MessageTemplatesService);
  private readonly languageService = inject(LanguageService);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Nothing for a new one. */
  readonly template = input<MessageTemplate>();
  readonly group = input.required<GroupData | null>();
  readonly subjects = input.required<readonly TemplateSubject[]>();
  /** Options that have a template already. */
  readonly takenIds = input.required<readonly number[]>();
  readonly saved = output<MessageTemplate>();

  protected readonly Type = MessageTemplateType;
  protected readonly limits = textLimits;
  /**
   * 0 stands for a template that is not stored yet, so save() can test it as a boolean to choose
   * between creating and updating.
   */
  protected readonly id = computed(() => this.template()?.localizedItemId ?? 0);
  /** Built once: later changes of the template are those that were made here. */
  protected readonly form = computed(() => untracked(() => this.formOf(this.template())));
  /**
   * An update goes through here, not straight to the service: the stored template is read again
   * with read(), and the callback in update() receives it along with the values. The last function
   * turns a stored template into a form of the same shape.
   */
  private readonly shared = new SharedForm(
    this.form,
    () => this.read(),
    (stored) => this.formOf(stored),
  );
  /**
   * Can be set by hand, but starts again from languageToWrite() whenever that changes.
   */
  protected readonly languageId = linkedSignal(() => this.languageService.languageToWrite());
  protected readonly isSaving = signal(false);
  protected readonly isHeld = isHeld;
  private readonly formDirective = viewChild(FormGroupDirective);

  constructor() {
    // Read lazily through a function, because the form depends on inputs that are not set yet in
    // the constructor.
    protectChanges(() => this.form().dirty);
  }

  /** For the next one, which is often for the same people. */
  clear(): void {
    // The controls are non-nullable, so those not named here return to their initial values, not
    // to null. The form also becomes pristine, untouched and unsubmitted again.
    this.formDirective()?.resetForm({ audience: this.form().controls.audience.value });
    // The reset gives the type its initial value but leaves fields enabled or disabled as they
    // were for the previous type.
    this.adapt();
    this.languageId.set(this.languageService.languageToWrite());
  }

  protected chooseType(type: MessageTemplateType): void {
    this.form().controls.type.setValue(type);
    // setValue() from code does not make a control dirty; without this line a changed type would
    // not count as an unsaved change.
    this.form().markAsDirty();
    this.adapt();
  }

  protected isTaken({ id }: TemplateSubject): boolean {
    // Its own option stays free: with takenIds 101 and 102, a template for 101 finds only 102
    // taken.
    return id !== this.template()?.subTypeId && this.takenIds().includes(id);
  }

  /** Texts that are wrong in another language come into view. */
  protected save(): void {
    const form = this.form();
    form.markAllAsTouched();
    // Disabled fields do not count here, so what the chosen type does not use cannot block saving.
    if (form.invalid) {
      this.languageId.update((id) => languageToCorrect(form.controls.texts, id));
      // The wrong field may belong to a language that is only now being switched to, so focus
      // waits until it is rendered. The injector is passed because an event handler runs outside
      // an injection context.
      afterNextRender(() => focusFirstError(this.host), { injector: this.injector });
      return;
    }
    this.isSaving.set(true);
    // finalize runs after success and failure alike, so the form does not stay in its saving state
    // when a request fails.
    (this.id() ? this.update() : this.create())
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({ next: (saved) => this.saved.emit(saved), error: failureIsTold });
  }

  private update(): Observable<MessageTemplate> {
    return this.shared.save((values, stored) => {
      // The values are laid over what was just read, which keeps translations that the form does
      // not have. The template that was sent is emitted, as the answer of the service is not used.
      const template = templateOf(values, stored);
      return this.messageTemplatesService
        .updateMessageTemplate(template, this.group()?.groupId)
        .pipe(map(() => template));
    });
  }

  private create(): Observable<MessageTemplate> {
    const template = templateOf(this.form().getRawValue());
    // The form turns pristine only on success, so a failed attempt still counts as unsaved. The
    // answer is the new id, which replaces the 0 from templateOf.
    return this.messageTemplatesService.createMessageTemplate(template, this.group()?.groupId).pipe(
      tap(() => this.form().markAsPristine()),
      map((localizedItemId) => ({ ...template, localizedItemId })),
    );
  }

  /** There is only the list of all of them. */
  private read(): Observable<MessageTemplate | undefined> {
    // Gives undefined if the template is no longer in the list.
    return this.messageTemplatesService
      .getMessageTemplateBoard(this.group()?.groupId)
      .pipe(map((templates) => templates.find(({ localizedItemId }) => localizedItemId === this.id())));
  }

  private formOf(template: MessageTemplate | undefined): TemplateForm {
    return templateForm(
      this.languageService.languages().map(({ sharedLanguageId }) => sharedLanguageId),
      this.languageService.defaultSharedLanguageId(),
      this.group(),
      template,
    );
  }

  private adapt(): void {
    adaptToType(this.form());
  }
}
