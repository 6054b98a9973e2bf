/*
 * Shows one feed of the list and lets a person check, save, import or remove it. The feed input is
 * turned into a form, whose raw value is turned back into signals for the view. Actions go to the
 * store with the feed's id, and the answers come back as actions that are matched by that id. A
 * save keeps a snapshot of what was sent, so that its success can be told apart from edits made in
 * the meantime. Unsaved work may sit in the form, in the picture or in the field mappings, and
 * hasChanges looks at the three together.
 */
import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, startWith, switchMap } from 'rxjs';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { settle } from '../../core/saving/settle';
import { LanguageService } from '../../core/translations/language.service';
import { UrlValidators } from '../../core/validators/url-validators';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { focusFirstError } from '../../shared/form-field/focus-first-error';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { EventFeedImageComponent } from './event-feed-image.component';
import { buildFeedForm, type FeedForm, takeRootElements, uniqueFeedUrl } from './feed-form';
import { FeedImportFieldsComponent } from './feed-import-fields.component';
import { feedImportFeature } from '../feed-import-state';
import { FeedImportActions } from '../feed-import.actions';
import { FEED_TARGET_TYPE } from '../feed-scope';
import { FeedFormatType, FeedSourceType, FeedTargetType, type ImportFeed } from '../model/import-feed';
import { JobFeedSourceComponent } from './job-feed-source.component';

const texts = {
  [FeedTargetType.job]: {
    importNow: 'ImportJobsNowModalText',
    remove: 'RemoveFeedConfirmationText',
    schedule: 'automaticallyImportedOnceInTwentyFourHours',
  },
  [FeedTargetType.event]: {
    importNow: 'ImportEventsNowModalText',
    remove: 'RemoveEventFeedConfirmationText',
    schedule: 'automaticallyImportedEventsOnceInTwentyFourHours',
  },
};

/** One feed: where it is, how it is read, and which of its fields go where. */
@Component({
  selector: 'feed-import-item',
  imports: [
    EventFeedImageComponent,
    FeedImportFieldsComponent,
    FieldErrorPipe,
    FORM_FIELD,
    JobFeedSourceComponent,
    MatIcon,
    MatInput,
    MatOption,
    MatSelect,
    ReactiveFormsModule,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './feed-import-item.component.html',
})
export class FeedImportItemComponent {
  private readonly store = inject(Store);
  private readonly languageService = inject(LanguageService);
  /**
   * Limits the search for the first error to this feed, as others are on the same page.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly ask = injectAsk();
  private readonly target = inject(FEED_TARGET_TYPE);
  /**
   * Undefined while the mappings are not rendered, so its callers must allow for that.
   */
  private readonly fields = viewChild(FeedImportFieldsComponent);

  readonly feed = input.required<ImportFeed>();
  /** Its place in the list, from 0. */
  readonly index = input.required<number>();
  /**
   * Expected to line up with index, own address included. The uniqueness rule gets the signal
   * itself, not its value: a required input cannot be read while the class is being set up, and
   * the rule then sees the current list at each validation.
   */
  readonly existingFeedsUrls = input.required<readonly string[]>();

  protected readonly isForJobs = this.target === FeedTargetType.job;
  protected readonly texts = texts[this.target];
  /**
   * A numeric enum also maps back to its names, so 1 yields the text key json.
   */
  protected readonly formats = [FeedFormatType.rss, FeedFormatType.json, FeedFormatType.xml].map((id) => ({
    id,
    titleKey: FeedFormatType[id],
  }));
  protected readonly isBusy = inject(ZnLoadingService).isPageLoading;

  private readonly openedIndex = this.store.selectSignal(feedImportFeature.selectOpenedFeedIndex);
  protected readonly isOpen = computed(() => this.openedIndex() === this.index());
  /** Closed feeds stay on the page, and the open one has the plain ids. */
  protected readonly idSuffix = computed(() => (this.isOpen() ? '' : `-${this.index()}`));
  /** What was begun in a feed is still there when it opens again. */
  protected readonly hasBeenOpened = linkedSignal<boolean, boolean>({
    source: this.isOpen,
    // Once true it stays true: closed, open, closed gives false, true, true.
    computation: (isOpen, previous) => isOpen || Boolean(previous?.value),
  });

  /** The address of a feed of jobs may be of any kind. */
  private readonly urlRules = [
    uniqueFeedUrl(this.existingFeedsUrls, this.index),
    ...(this.isForJobs ? [] : [UrlValidators.lenientUrlValidator]),
  ];
  /** What is written while the feed is saved stays. */
  protected readonly form = linkedSignal<ImportFeed, FeedForm>({
    source: this.feed,
    // Building the form runs its validators, which read the list of addresses and the index.
    // Untracked keeps those from becoming triggers, so another feed's new address does not rebuild
    // this form.
    computation: (feed, previous) =>
      previous?.value.dirty ? previous.value : untracked(() => buildFeedForm(feed, ...this.urlRules)),
  });
  /**
   * Form values are not signals, so they are carried over from valueChanges. The null at the start
   * brings out the current value before the first edit, getRawValue includes a disabled instance
   * name, and switchMap lets go of a form that was replaced.
   */
  private readonly formValue = toSignal(
    toObservable(this.form).pipe(
      switchMap((form) =>
        form.valueChanges.pipe(
          startWith(null),
          map(() => form.getRawValue()),
        ),
      ),
    ),
  );
  /**
   * Undefined until the form's first value has come through, so for that moment the feed counts
   * neither as custom nor as any other source.
   */
  private readonly source = computed(() => this.formValue()?.eFeedSourceType);
  protected readonly isCustom = computed(() => this.source() === FeedSourceType.custom);
  protected readonly isSymplicity = computed(() => this.source() === FeedSourceType.symplicity);
  protected readonly rootElement = computed(() => this.formValue()?.rootElement ?? '');
  /** The picture that goes with the next save. */
  protected readonly image = signal<File | null>(null);
  /** The first save puts another form in its place, so nobody writes in it meanwhile. */
  protected readonly isCreating = signal(false);
  /**
   * What the last save sent; the success handler compares the form and the picture with it.
   */
  private sent: { fields: object; image: File | null } = { fields: {}, image: null };

  private readonly allRootElements = this.store.selectSignal(feedImportFeature.selectRootElements);
  /**
   * The store holds one list of found elements, not one per feed, so a closed feed must not show
   * it.
   */
  protected readonly rootElements = computed(() => (this.isOpen() ? this.allRootElements() : []));
  protected readonly rootElementOptions = computed(() => {
    const found = this.rootElements().map(({ key }) => key);
    // Without a fresh check the current choice is put before the stored options: item with item
    // and channel gives item, channel. An empty choice is dropped.
    return found.length ? found : [...new Set([this.rootElement(), ...this.feed().rootElementOptions])].filter(Boolean);
  });

  constructor() {
    const actions$ = inject(Actions);
    // Elements are taken over for a custom source alone, since the presets fix the element of the
    // others. The id tells whether the current choice is a stored one that may stay.
    actions$
      .pipe(
        ofType(FeedImportActions.validateFeedSuccess),
        filter(({ feedId }) => feedId === this.feed().id && this.isCustom()),
        takeUntilDestroyed(),
      )
      .subscribe(({ rootElements }) => takeRootElements(this.form(), rootElements, this.feed().id > 0));
    // Matched by the id from before the save, which is 0 for a new feed.
    actions$
      .pipe(
        ofType(FeedImportActions.saveFeedSuccess),
        filter(({ formerId }) => formerId === this.feed().id),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        settle(this.form(), this.sent.fields);
        // A picture chosen while the save was running is another file than the sent one and waits
        // for the next save.
        this.image.update((image) => (image === this.sent.image ? null : image));
      });
    actions$
      .pipe(ofType(FeedImportActions.feedImportError), takeUntilDestroyed())
      .subscribe(() => this.isCreating.set(false));
  }

  hasChanges(): boolean {
    // The form's dirty flag is not a signal, so a computed built on this would miss edits; call it
    // when the answer is needed.
    return this.form().dirty || this.image() !== null || Boolean(this.fields()?.hasChanges());
  }

  protected toggle(event: Event): void {
    // The store decides which feed is open, not the browser.
    event.preventDefault();
    this.store.dispatch(FeedImportActions.setOpenedFeedIndex({ index: this.index() }));
  }

  protected validate(): void {
    // Checks the address and format as they are in the form now, saved or not.
    const { url, eFeedFormat: feedFormatType } = this.form().getRawValue();
    this.store.dispatch(FeedImportActions.validateFeed({ feedId: this.feed().id, request: { url, feedFormatType } }));
  }

  protected save(): void {
    const form = this.form();
    // Fields that were not visited show their errors only once they are touched.
    form.markAllAsTouched();
    if (form.invalid) {
      focusFirstError(this.host);
    } else if (!this.isBusy()) {
      // The index starts at 0 and the title at 1, so the feed at index 2 is number 3.
      const title = `${this.languageService.translate('AutomatedFeed')} ${this.index() + 1}`;
      const { id } = this.feed();
      const fields = form.getRawValue();
      const image = this.image();
      // Set before the dispatch, so the snapshot is in place whenever the answer arrives.
      this.sent = { fields, image };
      this.isCreating.set(id === 0);
      this.store.dispatch(FeedImportActions.saveFeed({ feed: { ...fields, id, title }, image }));
    }
  }

  protected async importNow(): Promise<void> {
    // The import is started by id alone and carries nothing from the form, so with unsaved changes
    // the dialog gets an extra caption about saved choices.
    const isSure = await this.ask({
      dialogContentKey: this.texts.importNow,
      dialogCaptionKey: this.hasChanges() ? 'importRunsWithSavedChoices' : undefined,
      approveButtonTextKey: 'ImportNow',
    });
    if (isSure) {
      this.store.dispatch(FeedImportActions.importFeed({ feedId: this.feed().id }));
    }
  }

  protected async remove(): Promise<void> {
    const isSure = await this.ask({
      dialogContentKey: this.texts.remove,
      approveButtonTextKey: 'RemoveFeed',
      isWarning: true,
    });
    if (isSure) {
      // Just the id is sent; the item does not take itself off the page.
      this.store.dispatch(FeedImportActions.deleteFeed({ feedId: this.feed().id }));
    }
  }
}
