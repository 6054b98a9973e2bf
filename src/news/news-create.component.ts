/*
 * Loads a news widget, or starts from an empty one, and builds a form with a group of texts for
 * each language. The form's values are mirrored in a signal, from which the rules about required
 * fields are worked out. The picture lives outside the form, in signals of its own. Saving an
 * existing widget lays the form over a newly read copy, while a new one is laid over the empty
 * widget. Once the server has answered, the form counts as unchanged and the member is led back to
 * the list.
 */
import { Component, computed, ElementRef, inject, linkedSignal, signal } from '@angular/core';
import { rxResource, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, FormRecord, ReactiveFormsModule, type ValidatorFn, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { MatTooltip } from '@angular/material/tooltip';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { finalize, map, NEVER, type Observable, of, startWith, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../core/feedback/failure-is-told';
import { NoticesService } from '../core/feedback/notices.service';
import { injectGroupOfPage } from '../core/groups/group-data';
import { injectHasGoneOn } from '../core/navigation/has-gone-on';
import { injectLeadOn } from '../core/navigation/lead-on';
import { namePage } from '../core/navigation/page-name';
import { isHeld } from '../core/saving/hold';
import { SharedForm } from '../core/saving/shared-form';
import { HorizontalSettingsService } from '../core/settings/horizontal-settings.service';
import { LanguageService } from '../core/translations/language.service';
import type { PlatformLanguage } from '../core/translations/platform-language';
import { EventLogService } from '../core/usage-events/event-log.service';
import { ZnValidators } from '../core/validators/zn-validators';
import type { CroppedImage } from '../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../shared/files/image-select-and-crop.component';
import { FieldErrorPipe } from '../shared/form-field/field-error.pipe';
import { focusFirstError } from '../shared/form-field/focus-first-error';
import { FORM_FIELD } from '../shared/form-field/form-field';
import { SendingDirective } from '../shared/form-field/sending.directive';
import { LanguageToggleComponent } from '../shared/messages/language-toggle.component';
import { PageHeadComponent } from '../shared/page-layout/page-head.component';
import { TranslatePipe } from '../shared/pipes/translate.pipe';
import { RichTextComponent } from '../shared/rich-text/rich-text.component';
import { SelectFilterComponent } from '../shared/selects/select-filter.component';
import { protectChanges } from '../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../shared/widgets/awaited.component';
import { LoadFailureComponent } from '../shared/widgets/load-failure.component';
import type { NewsWidgetItemDto, NewsWidgetTranslation } from './news-widget-item';
import { newsFeature } from './news-widget-state';
import { NewsWidgetActions } from './news-widget.actions';
import { NewsService } from './news.service';

/** In letters, without markup. */
const DESCRIPTION_MAX_LENGTH = 150;

/**
 * Serves twice: as what a new widget's form is filled from, and as the base that send() lays its
 * values over.
 */
const emptyWidget: NewsWidgetItemDto = {
  id: 0,
  isVideoChat: false,
  imageUrl: null,
  linkUrl: null,
  allowedUserTypes: [],
  widgetTranslations: {},
};

const text = (value: string | undefined, validator: ValidatorFn) =>
  new FormControl(value ?? '', { nonNullable: true, validators: validator });

/**
 * A language without a stored translation gets three empty fields, so that each language of the
 * form has the same controls.
 */
const textsOf = (translation?: NewsWidgetTranslation) =>
  new FormGroup({
    title: text(translation?.title, Validators.maxLength(100)),
    description: text(translation?.description, ZnValidators.isActualLengthValid(DESCRIPTION_MAX_LENGTH)),
    linkText: text(translation?.linkText, Validators.maxLength(20)),
  });

/** The fields of a widget. */
const widgetForm = (widget: NewsWidgetItemDto, languages: readonly PlatformLanguage[]) =>
  new FormGroup({
    texts: new FormRecord<ReturnType<typeof textsOf>>(
      Object.fromEntries(
        languages.map(({ sharedLanguageId: id }) => [id, textsOf(widget.widgetTranslations[id])] as const),
      ),
    ),
    link: new FormControl(
      { value: widget.linkUrl ?? '', disabled: widget.isVideoChat },
      { nonNullable: true, validators: ZnValidators.znUrl },
    ),
    isVideoChat: new FormControl(widget.isVideoChat, { nonNullable: true }),
    allowedUserTypes: new FormControl(widget.allowedUserTypes, {
      nonNullable: true,
      validators: Validators.required,
    }),
  });

/**
 * Raw values hold disabled controls too, so the link is part of this type even when a video room
 * has switched it off.
 */
type WidgetValues = ReturnType<ReturnType<typeof widgetForm>['getRawValue']>;

/** Writes a news widget in every language of the platform. */
@Component({
  selector: 'news-create',
  imports: [
    AwaitedComponent,
    FieldErrorPipe,
    FORM_FIELD,
    ImageSelectAndCropComponent,
    LanguageToggleComponent,
    LoadFailureComponent,
    MatIcon,
    MatInput,
    MatTooltip,
    PageHeadComponent,
    ReactiveFormsModule,
    RichTextComponent,
    RouterLink,
    SelectFilterComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './news-create.component.html',
  styles: `
    fieldset {
      column-gap: var(--s-5);
    }
  `,
  host: { class: 'stack narrow' },
})
export class NewsCreateComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly route = inject(ActivatedRoute);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly newsService = inject(NewsService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly settingsService = inject(HorizontalSettingsService);
  private readonly settings = this.settingsService.horizontalSettings;
  /**
   * Read once, while the component is made. Outside a group it is undefined: no widgets are asked
   * for then, and the video room cannot be chosen.
   */
  private readonly groupId = injectGroupOfPage()()?.groupId;

  /**
   * Without the parameter it is 0, which stands for a new widget. Something that is no number
   * gives NaN, which read() answers with the 404 page.
   */
  protected readonly widgetId = Number(this.route.snapshot.paramMap.get('widgetId') ?? 0);
  /**
   * An existing widget has its id as one more segment: from 'widgets/edit/3' it takes two steps up
   * to reach 'widgets'.
   */
  protected readonly list = this.widgetId ? '../..' : '..';
  protected readonly descriptionMaxLength = DESCRIPTION_MAX_LENGTH;

  protected readonly stored = rxResource({ stream: () => this.read() });
  /**
   * Asking a failed resource for its value throws, hence the question before it.
   */
  private readonly loaded = computed(() => (this.stored.hasValue() ? this.stored.value() : undefined));
  protected readonly languageId = linkedSignal(() => this.languageService.languageToWrite());
  /**
   * Undefined until the widget is loaded. A change of the platform's languages builds a new form
   * from the loaded widget, without what was typed into the old one.
   */
  protected readonly form = computed(() => {
    const loaded = this.loaded();
    return loaded && widgetForm(loaded, this.languageService.languages());
  });
  private readonly shared = new SharedForm(
    this.form,
    () => this.read(),
    (stored) => widgetForm(stored, this.languageService.languages()),
  );
  protected readonly texts = computed(() => this.form()!.controls.texts.controls[this.languageId()]!);
  /**
   * Controls are no signals, so computed values could not follow them without this. valueChanges
   * is silent until the first change, hence the start with null, and what it emits lacks disabled
   * controls, hence getRawValue(). It is undefined while there is no form.
   */
  private readonly value = toSignal(
    toObservable(this.form).pipe(
      switchMap(
        (form) =>
          form?.valueChanges.pipe(
            startWith(null),
            map(() => form.getRawValue()),
          ) ?? of(undefined),
      ),
    ),
  );
  protected readonly isVideoChat = computed(() => Boolean(this.value()?.isVideoChat));
  /** The languages in which the button has a text. */
  private readonly buttonLanguages = computed(() =>
    Object.entries(this.value()?.texts ?? {}).flatMap(([id, { linkText }]) => (linkText ? Number(id) : [])),
  );
  /**
   * Languages out of view count as well: a button text in language 2 requires the address while
   * language 1 is being written.
   */
  protected readonly isLinkRequired = computed(() => this.buttonLanguages().length > 0);
  /** One language is enough: it stands in for the others. */
  protected readonly isTextRequired = computed(
    () =>
      (this.isVideoChat() || Boolean(this.value()?.link)) &&
      this.buttonLanguages().every((id) => id === this.languageId()),
  );

  /**
   * Comes from the list that the constructor asks for. The kind can be chosen when this is 0 or
   * the id of the widget being edited; another id means that the room is taken.
   */
  private readonly videoChatWidgetId = this.store.selectSignal(newsFeature.selectVideoChatWidgetId);
  /** A group has one video room, and one widget may dress it. */
  protected readonly mayBeVideoChat = computed(
    () =>
      Boolean(this.groupId && this.settings()?.enableVideoChatInGroups) &&
      [0, this.widgetId].includes(this.videoChatWidgetId()),
  );
  /**
   * The titles are translated when the answer arrives, and stay in that language if the member
   * changes it later.
   */
  protected readonly userTypes = rxResource({
    stream: () =>
      this.settingsService
        .getUserTypes()
        .pipe(
          map((types) =>
            types.map(({ id, eTranslationId }) => ({ id, title: this.languageService.translate(eTranslationId) })),
          ),
        ),
  });

  /**
   * Follows the loaded address until removePicture() empties it. send() tells a removal by
   * comparing the two.
   */
  protected readonly picture = linkedSignal(() => this.loaded()?.imageUrl ?? null);
  private readonly newPicture = signal<File | null>(null);
  protected readonly isSaving = signal(false);
  protected readonly isHeld = isHeld;
  /**
   * Keeps the complaint about an empty widget back until the first attempt to save.
   */
  private readonly isTried = signal(false);
  protected readonly isEmpty = computed(() => {
    const value = this.value();
    return (
      this.isTried() &&
      !value?.link &&
      Object.values(value?.texts ?? {}).every((words) => !Object.values(words).some(Boolean))
    );
  });

  constructor() {
    if (this.groupId) {
      this.store.dispatch(NewsWidgetActions.getNewsWidgets({ groupId: this.groupId }));
    }
    namePage(() => this.loaded()?.widgetTranslations[this.languageService.languageToWrite()]?.title);
    // A newly cropped picture does not touch the form, so it has to be asked about separately.
    protectChanges(() => Boolean(this.form()?.dirty || this.newPicture()));
  }

  /**
   * Setting a value from code leaves a control pristine. Without marking it, the member could
   * leave and lose the choice unasked.
   */
  protected chooseKind(isVideoChat: boolean): void {
    const { title } = this.texts().controls;
    const { isVideoChat: kind, link } = this.form()!.controls;
    kind.setValue(isVideoChat);
    kind.markAsDirty();
    // What is typed in a field out of sight must not keep the rest from being saved.
    link[isVideoChat ? 'disable' : 'enable']();
    // Fills in the language in view alone, and leaves a title that is already there.
    if (isVideoChat && !title.value) {
      title.setValue(this.languageService.translate('videoChat_VideoChatRoom'));
      title.markAsDirty();
    }
  }

  /**
   * Null changes nothing: a picture taken earlier stays until it is replaced or removed.
   */
  protected takePicture(image: CroppedImage | null): void {
    if (image instanceof Blob) {
      this.newPicture.set(new File([image], image.fileName, { type: image.type }));
    }
  }

  /**
   * Neither signal belongs to the form, so the form is marked by hand to have the removal count as
   * unsaved.
   */
  protected removePicture(): void {
    this.newPicture.set(null);
    this.picture.set(null);
    this.form()!.markAsDirty();
  }

  /** Texts that are wrong in another language come into view. */
  protected save(): void {
    const form = this.form()!;
    form.markAllAsTouched();
    // What one language lacked may stand in another by now.
    Object.values(form.controls.texts.controls).forEach(({ controls }) => controls.linkText.updateValueAndValidity());
    const wrongLanguage = Object.keys(form.controls.texts.controls).find(
      (id) => form.controls.texts.controls[id]!.invalid,
    );
    // Has to come before isEmpty() is read, which is false as long as nothing has been tried.
    this.isTried.set(true);
    if (form.invalid || this.isEmpty()) {
      // The view changes language only if the texts on show are valid; otherwise the member first
      // sees the errors at hand.
      if (wrongLanguage && this.texts().valid) {
        this.languageId.set(Number(wrongLanguage));
      }
      // Waits for the view to show the errors, and perhaps another language, before looking for
      // the first of them.
      setTimeout(() => focusFirstError(this.host));
      return;
    }
    const request$ = this.widgetId
      ? this.shared.save((values, stored) => this.send(values, stored))
      : this.send(form.getRawValue(), emptyWidget);
    this.isSaving.set(true);
    // Nothing ends this when the page is left, so the save runs to its end. finalize() frees the
    // form after a failure too.
    request$.pipe(finalize(() => this.isSaving.set(false))).subscribe({ error: failureIsTold });
  }

  /**
   * Serves the first load and the read before an update. For a wrong id, NEVER leaves the resource
   * loading while the router moves on, so that no failure shows up.
   */
  private read(): Observable<NewsWidgetItemDto> {
    if (Number.isNaN(this.widgetId)) {
      void this.router.navigateByUrl('/errors/404', { replaceUrl: true });
      return NEVER;
    }
    return this.widgetId ? this.newsService.getAdminWidget(this.widgetId, this.groupId) : of(emptyWidget);
  }

  /** Texts in languages that the form does not show stay as they are. */
  private send({ texts, link, ...values }: WidgetValues, stored: NewsWidgetItemDto): Observable<number> {
    // The words go over the stored translation, so whatever else it holds is kept.
    const translations = Object.entries(texts).map(
      ([id, words]) => [id, { ...stored.widgetTranslations[Number(id)], ...words }] as const,
    );
    // Compared with what this member loaded, not with the later read: a picture that somebody else
    // has added meanwhile is not taken for one removed here.
    const isPictureRemoved = !this.picture() && Boolean(this.loaded()!.imageUrl);
    const picture = this.newPicture();
    // Later entries win: form values replace stored ones. Texts and link were taken out before, as
    // the widget keeps them under other names and in another shape.
    const widget = {
      ...stored,
      ...values,
      linkUrl: link || null,
      imageUrl: isPictureRemoved && !picture ? null : stored.imageUrl,
      widgetTranslations: { ...stored.widgetTranslations, ...Object.fromEntries(translations) },
    };
    // An insert answers with the new id; after an update the known one is put in place of the
    // answer.
    const id$ = this.widgetId
      ? this.newsService.updateNewsWidget(widget, picture, this.groupId).pipe(map(() => this.widgetId))
      : this.newsService.insertNewsWidget(widget, picture, this.groupId);
    return id$.pipe(tap((id) => this.finish(id, widget)));
  }

  /**
   * The form and picture are settled before leading on, or protectChanges() would still find
   * unsaved changes. A member who has already gone elsewhere is not pulled back to the list.
   */
  private finish(widgetId: number, { allowedUserTypes, isVideoChat }: NewsWidgetItemDto): void {
    this.form()!.markAsPristine();
    this.newPicture.set(null);
    this.eventLogService.log('adminend', this.widgetId ? 'news_edit_widget' : 'news_create_widget_end', {
      target: { widgetId, allowedUserTypes, isVideoChat },
      group_id: this.groupId,
    });
    this.notices.tell('UpdateSuccessful');
    if (!this.hasGoneOn()) {
      void this.leadOn(this.router.createUrlTree([this.list], { relativeTo: this.route }));
    }
  }
}
