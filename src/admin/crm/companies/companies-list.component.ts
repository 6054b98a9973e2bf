/*
 * Shows the imported CRM companies page by page, lets an administrator tick them, and adds,
 * replaces or removes the ticked ones. The settings signal drives the screen: a connection with a
 * source lets `companies` load, and `page` keeps a writable copy on which ticks show at once.
 * Ticks and bulk actions go through `send` into one queue, so the back end receives them in the
 * order of the clicks. A failure reloads the list, which replaces whatever was shown too early.
 * The source text is saved apart from that queue.
 */
import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { RouterLink } from '@angular/router';
import {
  catchError,
  concatMap,
  EMPTY,
  finalize,
  firstValueFrom,
  type Observable,
  of,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import { CrmType } from '../../../core/crm/crm-type';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { falseIsAnAnswer } from '../../../core/gateway/request-options';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { DialogSmallComponent } from '../../../shared/dialogs/ready-made/dialog-small.component';
import type { SmallDialogData } from '../../../shared/dialogs/ready-made/small-dialog-data';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { typedText } from '../../../shared/form-field/typed-text';
import { FoldCardComponent } from '../../../shared/page-layout/fold-card.component';
import { FormattedDatePipe } from '../../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { PaginatorGoToComponent } from '../../../shared/lists/paginator-go-to.component';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { CrmService } from '../crm.service';
import type { CrmCompaniesPage, CrmCompany } from '../model/crm-companies';
import { CrmProviderStatus, isConnected } from '../model/crm-settings';
import { getProviderStatusOptionView } from '../provider-status';

const PAGE_SIZE = 100;

/** The CRM's companies, from which administrators choose those that members can name as their employer. */
@Component({
  selector: 'companies-list',
  imports: [
    AwaitedComponent,
    FORM_FIELD,
    FoldCardComponent,
    FormattedDatePipe,
    MatIcon,
    MatInput,
    PaginatorGoToComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './companies-list.component.html',
  host: { class: 'stack' },
})
export class CompaniesListComponent {
  private readonly crmService = inject(CrmService);
  private readonly crmType = inject(ZnCrmService).platformCrmType;
  private readonly eventLogService = inject(EventLogService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly dialog = inject(MatDialog);

  /**
   * A template reaches only members of its class, so the module constant is repeated here.
   */
  protected readonly PAGE_SIZE = PAGE_SIZE;
  protected readonly settings = this.crmService.platformSettings;
  /** Asked for only where no other page of the area has done so. */
  protected readonly link = rxResource({
    // Without `params` this runs once, and the settings read in it are not tracked. The answer
    // itself is not used here; the screen reads `settings`, and of `link` only the status.
    stream: () => (this.settings().status ? of(null) : this.crmService.getPlatformCrmSettings()),
  });
  /**
   * Stays false when the request fails and no status is there, so a failed load is not taken for a
   * missing source.
   */
  protected readonly isKnown = computed(() => !!this.settings().status || this.link.status() === 'resolved');
  protected readonly isConnected = computed(() => this.settings().status === 'Connected');
  /** Why there are no companies: a connection with a setting that does not fit gives none either. */
  protected readonly reason = computed(() => {
    // This is the imported function, not the signal of the same name. It also accepts
    // `ConfigurationError`, for which the signal is false, and so that case goes on to the hint
    // below.
    if (!isConnected(this.settings().status)) {
      return 'crmConnectionFailed';
    }
    const crmType = this.crmType()?.crmType ?? CrmType.None;
    const { hintKey, textKey } = getProviderStatusOptionView(CrmProviderStatus.ConfigurationError, crmType)!;
    return hintKey ?? textKey;
  });
  protected readonly source = computed(() => this.settings().companiesDataSource ?? '');
  protected readonly hasSource = computed(() => this.isConnected() && this.source() !== '');
  protected readonly typedSource = typedText(this.source);
  /** The settings follow a little after the source has been stored. */
  private readonly storedSource = linkedSignal(this.source);
  protected readonly isSourceOpen = signal(false);
  protected readonly isSavingSource = signal(false);

  protected readonly pageNumber = signal(1);
  protected readonly companies = rxResource({
    // Another source may have other companies.
    params: () => (this.hasSource() ? { page: this.pageNumber(), of: this.settings() } : undefined),
    stream: ({ params }) => this.crmService.getImportedCompanies(params.page, PAGE_SIZE),
  });
  /** The page before stays on show until the next one arrives. */
  protected readonly page = linkedSignal<CrmCompaniesPage | undefined, CrmCompaniesPage | undefined>({
    source: () => (this.companies.hasValue() ? this.companies.value() : undefined),
    // A page without a sync date takes over the one shown before, so the date does not vanish on a
    // reload.
    computation: (page, previous) =>
      page ? { ...page, lastSyncDate: page.lastSyncDate ?? previous?.value?.lastSyncDate } : previous?.value,
  });
  /**
   * Compares totals, not rows, so companies on other pages count too. An empty list does not count
   * as all selected.
   */
  protected readonly isAllSelected = computed(() => {
    const { totalCount = 0, totalSelected = 0 } = this.page() ?? {};
    return totalCount > 0 && totalCount === totalSelected;
  });
  protected readonly isPartlySelected = computed(
    () => !this.isAllSelected() && (this.page()?.data.some(({ selected }) => selected) ?? false),
  );
  /** Something is imported, taken over or removed. */
  protected readonly isBusy = signal(false);
  /** To replace the platform's companies with none would leave members without any. */
  protected readonly mayTakeOver = computed(() => !this.isBusy() && (this.page()?.totalSelected ?? 0) > 0);

  /** They leave one after the other, so that ticks have arrived before their companies are taken over. */
  private readonly requests = new Subject<Observable<unknown>>();

  constructor() {
    protectChanges(() => this.typedSource() !== this.storedSource());
    // `concatMap` subscribes to the next request when the one before completes. An error reaching
    // this point would end the queue for good, which is why `send` catches it.
    this.requests.pipe(concatMap((request$) => request$)).subscribe();
    effect(() => {
      if (this.isKnown() && !this.hasSource()) {
        this.isSourceOpen.set(true);
      }
      // Once more whenever the settings arrive anew.
      if (this.settings().status === 'Connected') {
        // `log` reads the CRM type. Tracked, a later change of that type would log the visit a
        // second time.
        untracked(() => this.log('companies'));
      }
    });
  }

  protected saveDataSource(): void {
    const companiesDataSource = this.typedSource();
    if (companiesDataSource === this.source()) {
      return;
    }
    this.isSavingSource.set(true);
    // On a failure `storedSource` keeps its old value, so the typed text still counts as unsaved.
    this.crmService
      .savePlatformCrmSettings({ companiesDataSource }, falseIsAnAnswer)
      .pipe(finalize(() => this.isSavingSource.set(false)))
      .subscribe({ next: () => this.storedSource.set(companiesDataSource), error: failureIsTold });
  }

  protected async importCompanies(): Promise<void> {
    // The first import has nothing to overwrite and starts without a question.
    if (this.page()?.totalCount && !(await this.isSure('crmCompanies_ImportWarning'))) {
      return;
    }
    const imported$ = this.crmService.importCompanies().pipe(
      switchMap(() => this.crmService.getImportedCompanies(1, PAGE_SIZE)),
      tap({
        next: (page) => {
          // The number goes first. Changing it after the value was set would give the resource new
          // params, drop the page just fetched and load it again.
          this.pageNumber.set(1);
          this.companies.set(page);
          this.log('import_from_crm', { status: 'success', target: String(page.totalCount) });
        },
        error: () => this.log('import_from_crm', { status: 'fail' }),
      }),
    );
    this.work(imported$);
  }

  protected toggleSelection({ id, selected }: CrmCompany): void {
    this.select(!selected, id);
  }

  /** On the pages that are not on show, too. */
  protected masterToggle(): void {
    // Leaving out the id means all companies.
    this.select(!this.isAllSelected());
  }

  protected deleteSelectedCompanies(): void {
    this.change((batchId) => this.crmService.deleteCompanies(batchId), 'remove');
  }

  protected async replaceCompanies(): Promise<void> {
    // Logged before the question, so attempts that are cancelled count as started; the end event
    // follows only after success.
    this.log('replace_existing_start', { target: String(this.page()?.totalSelected) });
    if (await this.isSure('crmCompanies_ReplaceWarning')) {
      this.change((batchId) => this.crmService.syncCompanies(true, batchId), 'replace_existing_end');
    }
  }

  protected addCompanies(): void {
    this.change((batchId) => this.crmService.syncCompanies(false, batchId), 'add_to_list');
  }

  /** The ticks show at once; how many there are in all is the back end's to say. */
  private select(toggleOn: boolean, companyId?: number): void {
    // The batch id is taken from the first row, so the page must hold at least one company.
    const batchId = this.page()!.data[0]!.bulkLoadBatchId;
    this.page.update((page) => {
      const { data, totalCount, totalSelected } = page!;
      return {
        ...page!,
        data: data.map((company) =>
          companyId === undefined || company.id === companyId ? { ...company, selected: toggleOn } : company,
        ),
        totalSelected: companyId === undefined ? (toggleOn ? totalCount : 0) : totalSelected + (toggleOn ? 1 : -1),
      };
    });
    // The answer replaces the total alone and reads the page as it is then, so ticks made in the
    // meantime stay visible.
    this.send(
      this.crmService
        .selectCompanies(companyId, batchId, toggleOn)
        .pipe(tap((totalSelected) => this.page.update((page) => ({ ...page!, totalSelected })))),
    );
  }

  /** What takes companies out of the list. */
  private change(request: (batchId: number) => Observable<number>, event: string): void {
    // Taken before the request, because the event is to tell how many companies were ticked when
    // it began.
    const { data, totalSelected } = this.page()!;
    const changed$ = request(data[0]!.bulkLoadBatchId).pipe(
      tap((countLeft) => {
        this.log(event, { target: String(totalSelected) });
        // On page 3 the rows before it number 200. With 200 left the page is gone and the number
        // goes to 1, which loads by itself; with 201 it still has a row and is reloaded. With 0
        // left the same page is simply asked for again.
        if (countLeft && countLeft <= (this.pageNumber() - 1) * PAGE_SIZE) {
          this.pageNumber.set(1);
        } else {
          this.companies.reload();
        }
      }),
    );
    this.work(changed$);
  }

  private work(request$: Observable<unknown>): void {
    // Set before the request joins the queue, so the actions are blocked even while earlier ticks
    // are still being sent. `finalize` undoes it after success and failure alike.
    this.isBusy.set(true);
    this.loadingService.start();
    this.send(
      request$.pipe(
        tap(() => this.notices.tell('success')),
        finalize(() => {
          this.isBusy.set(false);
          this.loadingService.stop();
        }),
      ),
    );
  }

  /** After a failure, which the gateway has told, the list shows what the back end has. */
  private send(request$: Observable<unknown>): void {
    const request = request$.pipe(
      catchError(() => {
        this.companies.reload();
        // Completing without a value lets the queue go on to the next request.
        return EMPTY;
      }),
    );
    this.requests.next(request);
  }

  private async isSure(dialogContent: string): Promise<boolean> {
    const data: SmallDialogData = { dialogTitle: 'warning', dialogContent, confirmBtnTitle: 'yesImSure_Capitals' };
    const dialog = this.dialog.open<DialogSmallComponent, SmallDialogData, true>(DialogSmallComponent, { data });
    // Closing the dialog in any other way than by confirming gives no `true` and counts as a no.
    return (await firstValueFrom(dialog.afterClosed())) === true;
  }

  private log(what: string, fields: { status?: string; target?: string } = {}): void {
    // The enum is read backwards to log its name; a missing type is logged as `None`.
    // `import_from_crm` becomes `crm_integration_import_from_crm_click`.
    const type = CrmType[this.crmType()?.crmType || CrmType.None];
    this.eventLogService.log('adminend', `crm_integration_${what}_click`, { type, ...fields });
  }
}
