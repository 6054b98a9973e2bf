/*
 * Lets a person assign fields of one feed to the platform's fields and saves the assignment. Rows
 * come from the store under the feed's id and become a form array with one control per row,
 * matched by index alone. A save dispatches the rows with the chosen names and remembers what was
 * sent; the success action then settles each control against the sent and the stored value. The
 * parent asks for unsaved choices through hasChanges.
 */
import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatTooltip } from '@angular/material/tooltip';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { settle } from '../../core/saving/settle';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { type FeedFieldMapping, FeedFieldType } from '../model/feed-field-mapping';
import { feedImportFeature } from '../feed-import-state';
import { FeedImportActions } from '../feed-import.actions';
import type { FeedRootElement, ImportFeed } from '../model/import-feed';
import { utcZoneNames } from '../model/utc-zone-names';

/** Which field of the feed fills which field of the platform. */
@Component({
  selector: 'feed-import-fields',
  imports: [LoadFailureComponent, MatIcon, MatTooltip, ReactiveFormsModule, TranslatePipe],
  templateUrl: './feed-import-fields.component.html',
  styleUrl: './feed-import-fields.component.scss',
})
export class FeedImportFieldsComponent {
  private readonly store = inject(Store);

  readonly feed = input.required<ImportFeed>();
  /** What a check has just found in the feed. */
  readonly options = input<readonly FeedRootElement[]>([]);
  readonly selectedRootElement = input('');
  /** Tells its elements from those of other feeds on the page. */
  readonly idSuffix = input('');

  protected readonly isBusy = inject(ZnLoadingService).isPageLoading;
  protected readonly hasFailed = this.store.selectSignal(feedImportFeature.selectHasFailed);
  private readonly allMappings = this.store.selectSignal(feedImportFeature.selectFieldMappings);
  /**
   * Undefined until the mappings of this feed are loaded, which is what load checks.
   */
  protected readonly rows = computed(() => this.allMappings()[this.feed().id]);
  /** Choices are stored with the feed, so they wait for its first save. */
  protected readonly isStored = computed(() => this.feed().id > 0);
  /** What is chosen while the fields are saved stays. */
  protected readonly form = linkedSignal<readonly FeedFieldMapping[], FormArray<FormControl<string>>>({
    source: () => this.rows() ?? [],
    // A dirty form survives new rows if their number is unchanged, because controls and rows pair
    // up by index. A clean form, or one of another length, is rebuilt from the rows.
    computation: (rows, previous) =>
      previous?.value.dirty && previous.value.length === rows.length
        ? previous.value
        : new FormArray(
            rows.map(
              (row) =>
                new FormControl({ value: row.externalFieldName, disabled: !this.isStored() }, { nonNullable: true }),
            ),
          ),
  });
  /**
   * The latest check wins if it found the selected element; otherwise the options stored with the
   * feed are used.
   */
  private readonly externalFieldOptions = computed(
    () =>
      this.options().find(({ key }) => key === this.selectedRootElement())?.values ?? this.feed().externalFieldOptions,
  );
  protected readonly typeKeys = FeedFieldType;
  /**
   * Names as last sent, by row index, so that a later choice can be told from the saved one.
   */
  private sent: readonly string[] = [];

  constructor() {
    effect(() => {
      const { id } = this.feed();
      // Reading the rows untracked leaves the feed as the one trigger; otherwise each change of
      // the rows would run this again.
      untracked(() => this.load(id));
    });
    // Several feeds can be on the page and hear the same action, hence the filter by id.
    inject(Actions)
      .pipe(
        ofType(FeedImportActions.saveFeedFieldsSuccess),
        filter(({ feedId }) => feedId === this.feed().id),
        takeUntilDestroyed(),
      )
      .subscribe(({ fieldMappings }) =>
        this.form().controls.forEach((control, index) =>
          settle(control, this.sent[index], fieldMappings[index]?.externalFieldName),
        ),
      );
  }

  hasChanges(): boolean {
    return this.form().dirty;
  }

  protected load(feedId = this.feed().id): void {
    // An empty list counts as loaded and is not requested again.
    if (!this.rows()) {
      this.store.dispatch(FeedImportActions.loadFieldMappings({ feedId }));
    }
  }

  /** A stored choice stays on offer while the feed does not name it. */
  protected optionsOf(row: FeedFieldMapping): string[] {
    const options = row.hasLocalOptions ? utcZoneNames : this.externalFieldOptions();
    // The set drops a stored name that is already on offer, and the filter drops the empty one: a
    // and b with stored d give a, b, d.
    return [...new Set([...options, row.externalFieldName])].filter(Boolean);
  }

  protected selectorOf({ localFieldName }: FeedFieldMapping): string {
    return `feed-field-${nameIn(localFieldName)}-select${this.idSuffix()}`;
  }

  protected optionSelectorOf({ localFieldName }: FeedFieldMapping, option: string): string {
    // Just the first colon and the first plus are removed, so UTC+05:30 ends up as utc0530.
    return `field-${nameIn(localFieldName)}-option-${option.toLowerCase().replace(':', '').replace('+', '')}${this.idSuffix()}`;
  }

  protected save(): void {
    this.sent = this.form().getRawValue();
    // Needs loaded rows. Copying each row keeps its id and other details and replaces the chosen
    // name alone.
    const fieldMappings = this.rows()!.map((row, index) => ({ ...row, externalFieldName: this.sent[index]! }));
    this.store.dispatch(FeedImportActions.saveFeedFields({ feedId: this.feed().id, fieldMappings }));
  }
}

const nameIn = (localFieldName?: string): string => (localFieldName ?? '').toLowerCase();
