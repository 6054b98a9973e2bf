import {
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { MatSelect, type MatSelectChange } from '@angular/material/select';
import { LanguageService } from '../../core/translations/language.service';
import type { PlatformLanguage } from '../../core/translations/platform-language';
import { ZnValidators } from '../../core/validators/zn-validators';
import type { BeePluginType } from '../designer/bee-plugin-type';
import { BeePluginComponent, type SavedDesign } from '../designer/bee-plugin.component';
import { injectAskToDiscard } from '../dialogs/dialog-closing';
import { FORM_FIELD } from '../form-field/form-field';
import { ValueAccessor } from '../form-field/value-accessor';
import { TranslatePipe } from '../pipes/translate.pipe';
import { mailSettings } from '../rich-text/editor-settings';
import type { RichTextChange } from '../rich-text/rich-text-change';
import { RichTextComponent } from '../rich-text/rich-text.component';
import type { StyleFormatsCustom } from '../rich-text/style-formats-custom';
import { LoadFailureComponent } from '../widgets/load-failure.component';
import { emptyMessage, type LocalMessage, type LocalMessages } from './local-message';

const untouched = { title: false, bodyTitle: false, editor: false };

/** Edits a subject and text in every language, one language at a time. The host's own record is edited. */
@Component({
  selector: 'zn-local-message-with-title',
  imports: [
    BeePluginComponent,
    FORM_FIELD,
    LoadFailureComponent,
    MatIcon,
    MatInput,
    MatOption,
    MatSelect,
    RichTextComponent,
    TranslatePipe,
  ],
  templateUrl: './local-message-with-title.component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s-4);
    }

    .language {
      justify-self: start;
      inline-size: min(100%, 320px);
    }

    @media (max-width: 600px) {
      .language {
        inline-size: 100%;
      }
    }
  `,
  host: { '[attr.id]': 'null' },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: LocalMessageWithTitleComponent, multi: true }],
})
export class LocalMessageWithTitleComponent extends ValueAccessor<LocalMessages> implements OnInit {
  private readonly languageService = inject(LanguageService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly richText = viewChild(RichTextComponent);
  private readonly designer = viewChild(BeePluginComponent);
  private readonly subjectField = viewChild<ElementRef<HTMLInputElement>>('subjectField');

  readonly titleRequired = input(true);
  readonly contentRequired = input(true);
  readonly subjectTranslationKey = input('subject');
  readonly subjectMaxLength = input(254);
  readonly bodyTitleMaxLength = input(254);
  readonly maxLength = input(8000);
  readonly id = input<string>();
  /** Only the text, with the short toolbar. */
  readonly isSimpleEditor = input(false);
  readonly isRichTextSimpleEditor = input(false);
  readonly isFontSelect = input(true);
  readonly isFontSizeSelect = input(true);
  readonly styleFormatsCustom = input<StyleFormatsCustom>({});
  readonly hasInsertTemplate = input(false);
  readonly height = input<number>();
  readonly hideLanguageSelect = input(false);
  /** While a text of the host is needed in the language that is on show. */
  readonly isLanguageFixed = input(false);
  readonly showBodyTitle = input(false);
  /** Edit the text in the outside designer. */
  readonly useBeePlugin = input(false);
  readonly beePluginType = input<BeePluginType>();
  readonly beeToken = input<string | null>();
  /** Gives the subject the focus. */
  readonly isTitleFocus = input<boolean>();

  readonly onEditorChanged = output<LocalMessages | RichTextChange>();
  readonly onDirtySet = output<boolean>();
  readonly onChangeIsValid = output<boolean>();
  readonly onLanguageChanged = output<number>();
  readonly onBeePluginSaved = output();
  /** Something was drawn that the designer has not saved. */
  readonly onBeePluginChanged = output();

  private hasDrawing = false;
  private readonly mayDiscard = injectAskToDiscard(() => this.hasDrawing);

  /** Known before the others: what is written while these are loading has its place. */
  readonly selectedLang = signal(this.languageService.defaultSharedLanguageId());

  protected readonly mailSettings = mailSettings;
  protected readonly availableLanguagesList = signal<PlatformLanguage[]>([]);
  protected readonly haveLanguagesFailed = signal(false);
  protected readonly defaultLanguageTitle = signal('');
  protected readonly dirtyObj = signal(untouched);

  /** The host's record. It is changed in place, so each `set` counts as a change. */
  private readonly languagesContent = signal<LocalMessages>({}, { equal: () => false });
  private readonly entry = computed(() => this.languagesContent()[this.selectedLang()]);
  private readonly entryTitle = computed(() => this.entry()?.title ?? '');
  private readonly entryBodyTitle = computed(() => this.entry()?.bodyTitle ?? '');
  private readonly defaultEntry = computed(
    () => this.languagesContent()[this.languageService.defaultSharedLanguageId()] ?? emptyMessage(),
  );

  /** What stands in the fields; the record takes it when the field is left. */
  protected readonly subject = linkedSignal(() => this.entryTitle());
  protected readonly bodyTitle = linkedSignal(() => this.entryBodyTitle());
  protected readonly isSubjectMissing = computed(
    () => this.titleRequired() && this.dirtyObj().title && !this.defaultEntry().title,
  );
  protected readonly isContentMissing = computed(
    () => this.contentRequired() && this.dirtyObj().editor && !this.defaultEntry().content,
  );

  constructor() {
    super();
    this.loadLanguages();

    effect(() => {
      this.selectedLang();
      const richText = this.richText();
      const designer = this.designer();
      untracked(() => {
        const entry = this.entry();
        richText?.setContent(entry?.content);
        designer?.setContent(entry?.metadata);
      });
    });
    effect(() => {
      if (this.isTitleFocus()) {
        this.subjectField()?.nativeElement.focus();
      }
    });
  }

  ngOnInit(): void {
    this.onLanguageChanged.emit(this.selectedLang());
  }

  /** Says what is missing, also in fields that nobody has been in yet. True when the text on show can be saved. */
  check(): boolean {
    this.dirtyObj.set({ title: true, bodyTitle: true, editor: true });
    const isShort = ZnValidators.getActualLength(this.entry()?.content ?? '') <= this.maxLength();
    return isShort && !this.isSubjectMissing() && !this.isContentMissing();
  }

  /** Until the languages are there, the host is believed. */
  setSelectedLanguage(sharedLanguageId: number): void {
    const languages = this.availableLanguagesList();
    if (!languages.length || languages.some((language) => language.sharedLanguageId === sharedLanguageId)) {
      this.selectedLang.set(sharedLanguageId);
    }
  }

  /** A text that stays the same keeps the cursor, and a drawing stays until it is saved. */
  writeValue(messages: LocalMessages | null): void {
    const former = this.entry();
    const record = messages ?? {};
    const { content, metadata } = (record[this.selectedLang()] ??= emptyMessage());
    this.languagesContent.set(record);
    if (content !== former?.content) {
      this.richText()?.setContent(content);
    }
    if (metadata !== former?.metadata && !this.hasDrawing) {
      this.designer()?.setContent(metadata);
    }
    this.report(record);
  }

  protected loadLanguages(): void {
    this.haveLanguagesFailed.set(false);
    this.languageService
      .getLanguagesForAdmin()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: (languages) => this.start(languages), error: () => this.haveLanguagesFailed.set(true) });
  }

  /** The designer holds one language: what was drawn and not saved there goes with it. */
  protected async chooseLanguage({ source, value }: MatSelectChange<number>): Promise<void> {
    if (this.hasDrawing && !(await this.mayDiscard())) {
      source.value = this.selectedLang();
      return;
    }
    this.hasDrawing = false;
    this.selectedLang.set(value);
    this.onLanguageChanged.emit(value);
  }

  protected noteDrawing(): void {
    this.hasDrawing = true;
    this.onBeePluginChanged.emit();
  }

  protected changeField(change: Partial<LocalMessage>): void {
    this.edit(change, this.languagesContent());
  }

  protected changeBody(change: RichTextChange): void {
    this.edit({ content: change.content }, change);
  }

  /** What the designer makes anew of the same design is no change. */
  protected saveDesign({ html, json }: SavedDesign): void {
    this.hasDrawing = false;
    const isSame = json === this.entry()?.metadata;
    this.edit(isSame ? {} : { content: html, metadata: json }, this.languagesContent());
    this.onBeePluginSaved.emit();
  }

  protected leave(field: keyof typeof untouched): void {
    this.dirtyObj.update((dirty) => ({ ...dirty, [field]: true }));
    this.onDirtySet.emit(true);
    this.onChangeIsValid.emit(Boolean(this.defaultEntry().title && this.defaultEntry().content));
  }

  private start(languages: PlatformLanguage[]): void {
    this.defaultLanguageTitle.set(languages.find(({ isDefault }) => isDefault)?.title ?? '');
    this.availableLanguagesList.set(languages.filter(({ isShow }) => isShow));
  }

  /** Changes the text of the selected language; hosts hear of it as `notice`. */
  private edit(change: Partial<LocalMessage>, notice: LocalMessages | RichTextChange): void {
    const record = this.languagesContent();
    const language = this.selectedLang();
    record[language] = { ...emptyMessage(), ...record[language], ...change };
    this.languagesContent.set(record);
    this.report(record);
    this.onEditorChanged.emit(notice);
  }
}
