/*
 * Loads the filter kinds and the list being edited, fills the form from them and remembers that
 * state as `untouched`. Saving compares three states: `untouched`, what is written now, and what
 * the server holds by then, so that just the changes made here go over the stored list. A new list
 * skips that second read. The name and recipient types live in `form`, the filter lines in a
 * separate RecipientFilter, and `written` joins the two. `start` has to run before anything calls
 * `written` or `save`, because both rely on `filter` being set.
 */
import { Component, computed, ElementRef, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MAT_DIALOG_DATA, type MatDialog, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { finalize, forkJoin, map, type Observable, of, switchMap, tap } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { ApiErrorCode, type ApiResponseContent } from '../../core/gateway/api-response';
import { changesOver, saysTheSame } from '../../core/saving/changes-over';
import { isHeld } from '../../core/saving/hold';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { focusFirstError } from '../../shared/form-field/focus-first-error';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import {
  type DistributionList,
  DistributionListDialogSource,
  DistributionListRecipientsType,
  DistributionListType,
} from '../model/distribution-list';
import { DistributionListsService } from './distribution-lists.service';
import type { FilterKind } from './filter/filter-kind';
import { FilterKindsService } from './filter/filter-kinds.service';
import { MultipleSelectFiltersComponent } from './filter/multiple-select-filters.component';
import { type FilterChoices, RecipientFilter } from './filter/recipient-filter';

export interface DistributionListDialogData {
  /** 0 for lists of the platform. */
  groupId: number;
  source: DistributionListDialogSource;
  /** The one to edit; without it a new one is made. */
  list?: DistributionList;
}

type ListChoices = Pick<DistributionList, 'name' | 'recipientsType'> & FilterChoices;

/**
 * `start` ticks these from the stored flags and `written` clears exactly the first two before
 * adding what is ticked. A third entry would also have to go into that mask, or it could not be
 * switched off.
 */
const offeredTypes = [DistributionListRecipientsType.users, DistributionListRecipientsType.prepopulated];

/** Makes or changes a mailing list. It stays open until that has worked, and closes with the stored list. */
@Component({
  selector: 'distribution-list-dialog',
  imports: [
    AwaitedComponent,
    FieldErrorPipe,
    FORM_FIELD,
    MatDialogModule,
    MatIcon,
    MatInput,
    MultipleSelectFiltersComponent,
    ReactiveFormsModule,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './distribution-list-dialog.component.html',
  styles: `
    /* The fields scroll; what saves them stays in sight. */
    :host {
      display: grid;
      grid-template-rows: auto minmax(0, 1fr) auto;
      inline-size: 696px;
      max-inline-size: 100%;
      max-block-size: 90dvh;
    }

    .dialog-body {
      align-content: start;
      gap: var(--s-5);
    }

    @media (max-width: 1024px) {
      :host {
        inline-size: 100%;
        block-size: 100dvh;
        max-block-size: none;
      }
    }
  `,
})
export class DistributionListDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<DistributionListDialogComponent, DistributionList>>(MatDialogRef);
  private readonly distributionListsService = inject(DistributionListsService);
  private readonly filterKindsService = inject(FilterKindsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly data = inject<DistributionListDialogData>(MAT_DIALOG_DATA);
  /**
   * Spaces alone satisfy `required`, so the pattern asks for one visible character. The limit of
   * 50 counts the text as typed, before `written` trims it. For the recipient types, `required`
   * refuses an empty selection.
   */
  protected readonly form = new FormGroup({
    name: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/\S/), Validators.maxLength(50)],
    }),
    recipientsType: new FormControl(offeredTypes, { nonNullable: true, validators: Validators.required }),
  });
  /** Nothing until it is known what recipients can be chosen by. */
  protected readonly filter = signal<RecipientFilter | null>(null);
  /**
   * forkJoin waits for both answers, and `tap` fills the form before the resource has its value.
   * If the list is no longer found, the form starts from the one that was handed in.
   */
  protected readonly sources = rxResource({
    stream: () =>
      forkJoin({
        kinds: this.filterKindsService.getFilterKinds(),
        list: this.data.list ? this.read(this.data.list) : of(null),
      }).pipe(tap(({ kinds, list }) => this.start(kinds, list ?? this.data.list))),
  });
  protected readonly isSaving = signal(false);
  /** A place is being looked up. */
  protected readonly isHeld = computed(() => isHeld(this.form));
  /**
   * Until `start` has run there is nothing to lose. Testing `untouched` first also keeps `written`
   * from reading a filter that is still null.
   */
  protected readonly close = injectClosing(
    () => this.untouched !== undefined && !saysTheSame(this.written(), this.untouched),
    this.isSaving,
  );

  /**
   * The choices as they were when the form was filled, in the shape that `written` returns, so
   * that the two can be compared.
   */
  private untouched?: ListChoices;

  /**
   * Emits the stored list after a save, or undefined when the dialog was closed without a result.
   */
  static open(dialog: MatDialog, data: DistributionListDialogData): Observable<DistributionList | undefined> {
    return dialog
      .open<DistributionListDialogComponent, DistributionListDialogData, DistributionList>(
        DistributionListDialogComponent,
        { data, maxWidth: '100vw', panelClass: 'whole-screen' },
      )
      .afterClosed();
  }

  protected save(): void {
    // A second press while a save is running would send the list twice.
    if (this.isSaving()) {
      return;
    }
    const { name } = this.form.controls;
    this.form.markAllAsTouched();
    // The lines are not part of `form`, so its validity says nothing about them and both are
    // checked.
    if (this.form.invalid || this.filter()!.lines.invalid) {
      focusFirstError(this.page);
      return;
    }
    // Taken before the request starts, so typing during the read does not alter what is merged.
    const written = this.written();
    this.isSaving.set(true);
    (this.data.list ? this.overStored(this.data.list, written) : of(written))
      .pipe(
        switchMap((choices) => this.send(choices)),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({
        next: (list) => {
          this.logSave(list);
          this.notices.tell('UpdateSuccessful');
          this.dialogRef.close(list);
        },
        error: ({ errors }: Partial<ApiResponseContent<never>>) => {
          // The server refuses a name that is in use. The error set here lasts until the control
          // is validated again, which happens with the next change to the name.
          if (errors?.[0]?.code === ApiErrorCode.DuplicatedKey) {
            name.setErrors({ isTaken: true });
          }
        },
      });
  }

  private read({ id }: DistributionList): Observable<DistributionList | null> {
    return this.distributionListsService.getDistributionList(id, this.data.groupId);
  }

  /**
   * The order matters: `written` reads both the form and `filter`, so `untouched` comes last. A
   * new list gets one empty line to begin with. From stored flags of 3, both offered types are
   * ticked.
   */
  private start(kinds: readonly FilterKind[], list?: DistributionList): void {
    const filter = new RecipientFilter(kinds, list?.recipientsFilters);
    if (list) {
      const { name, recipientsType } = list;
      this.form.setValue({ name, recipientsType: offeredTypes.filter((type) => recipientsType & type) });
    } else {
      filter.addLine();
    }
    this.filter.set(filter);
    this.untouched = this.written();
  }

  /** Flags that nobody can choose here stay as they are. */
  private written(): ListChoices {
    const { name, recipientsType } = this.form.getRawValue();
    // Takes the offered flags out of the stored value. Together they make 3, so a stored 7 leaves
    // 4, and ticking one type with the value 1 gives 5. A new list starts from 0.
    const kept = (this.data.list?.recipientsType ?? 0) & ~(offeredTypes[0]! | offeredTypes[1]!);
    return {
      name: name.trim(),
      recipientsType: recipientsType.reduce((flags, type) => flags | type, kept),
      ...this.filter()!.choices(),
    };
  }

  /** What was changed here, put into the list as it is stored by now. */
  private overStored(list: DistributionList, written: ListChoices): Observable<ListChoices> {
    return this.readBeforeSaving(this.read(list)).pipe(
      map(({ name, recipientsType, recipientsFilters }) => {
        // The stored filter goes through the same kinds as the one on screen, so that all three
        // states have the same form. If the name was "Staff", is stored as "The staff" and was not
        // touched here, "The staff" stays.
        const filter = new RecipientFilter(this.filter()!.kinds, recipientsFilters);
        const stored = { name, recipientsType, ...filter.choices() };
        return changesOver(stored, this.untouched!, written);
      }),
    );
  }

  /**
   * An id of 0 stands for a new list. The type sent is dynamic in both cases, so a static list
   * becomes dynamic when it is saved. The date comes from the clock of this device.
   */
  private send({ name, recipientsType, ...filter }: ListChoices): Observable<DistributionList> {
    const list = {
      id: this.data.list?.id ?? 0,
      name,
      recipientsType,
      distributionListType: DistributionListType.dynamic,
      recipientsFilters: this.filter()!.toUserFilterDto(filter),
      updateDate: new Date().toISOString(),
    };
    return this.distributionListsService.upsertDistributionList(list, this.data.groupId);
  }

  /**
   * Logs the list as the server answered it, so a new one already has its id. Its updateDate is
   * logged as createDate when the list was made here, and the source by its enum name rather than
   * its number.
   */
  private logSave({ id, name, updateDate }: DistributionList): void {
    const source = DistributionListDialogSource[this.data.source];
    this.eventLogService.log('adminend', `mailing_list_${this.data.list ? 'updated' : 'created'}`, {
      target: { id, name, [this.data.list ? 'updateDate' : 'createDate']: updateDate, source },
    });
  }
}
