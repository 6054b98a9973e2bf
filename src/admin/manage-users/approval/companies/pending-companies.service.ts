import { computed, inject, Service, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map, tap, type Observable } from 'rxjs';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { saveFile } from '../../../../core/files/file-saver';
import { ApiServerType } from '../../../../core/gateway/api-server-type';
import { ZnApiService } from '../../../../core/gateway/zn-api.service';
import { MemberScope } from '../../../../core/member/member-scope';
import { UserApprovalStatus } from '../../../../core/member/user-approval-status';
import { type CompanyRecord, distinctCompanies } from './company-record';

/** The companies that members have added. Who comes back to them finds the list and its search as they were. */
@Service()
export class PendingCompaniesService {
  private readonly znApiService = inject(ZnApiService);

  readonly companies = rxResource({
    stream: () => this.getCompanies(UserApprovalStatus.Pending).pipe(map(distinctCompanies)),
  });
  /** For comparison only. */
  private readonly approvedCompanies = rxResource({ stream: () => this.getCompanies(UserApprovalStatus.Approved) });
  readonly filterPhrase = signal('');
  private readonly typedAddresses = signal<readonly number[]>([]);
  /** An address was typed that only the decision on its company stores. */
  readonly hasTypedAddress = computed(
    () => this.companies.hasValue() && this.companies.value().some(({ id }) => this.typedAddresses().includes(id)),
  );

  constructor() {
    inject(MemberScope).ended$.subscribe(() => {
      this.companies.set(undefined);
      this.approvedCompanies.set(undefined);
      this.filterPhrase.set('');
      this.typedAddresses.set([]);
    });
  }

  /** The present lists stay until the new ones are there. */
  reload(): void {
    this.typedAddresses.set([]);
    this.companies.reload();
    this.approvedCompanies.reload();
  }

  UpdatePendingCompanies(companies: readonly CompanyRecord[], status: UserApprovalStatus): Observable<unknown> {
    const chosen = companies.map((company) => ({ ...company, isApproved: true }));
    return this.znApiService.post(`/Companies/${status}`, { Companies: chosen });
  }

  /** Another company of the same name is there already. */
  isLocationTaken({ id, name }: CompanyRecord, address: string): boolean {
    return this.othersThan(id).some((other) => other.name === name && other.address === address);
  }

  AddCompanyLocation({ id, name }: CompanyRecord, address: string): Observable<unknown> {
    return this.znApiService.post('/Companies/Location', { id, name, address }).pipe(
      tap(() => {
        this.change(id, { address });
        this.typedAddresses.update((ids) => ids.filter((other) => other !== id));
      }),
    );
  }

  isExternalIdTaken({ id }: CompanyRecord, externalId: string): boolean {
    const wanted = externalId.trim();
    return wanted !== '' && this.othersThan(id).some((other) => other.externalId?.trim() === wanted);
  }

  addCompanyExternalId({ id }: CompanyRecord, externalId: string): Observable<unknown> {
    return this.znApiService
      .post('/Companies/ExternalId', { id, externalId })
      .pipe(tap(() => this.change(id, { externalId })));
  }

  /** Until the company is approved or deleted the back end does not hear of it. */
  typeAddress({ id }: CompanyRecord, address: string): void {
    this.change(id, { address });
    this.typedAddresses.update((ids) => [...ids, id]);
  }

  private change(id: number, changes: Partial<CompanyRecord>): void {
    this.companies.update((companies) =>
      companies?.map((company) => (company.id === id ? { ...company, ...changes } : company)),
    );
  }

  downloadCompanies(status: UserApprovalStatus): void {
    this.znApiService.downloadFile(`/Companies/Download/${status}`, ApiServerType.backgroundServerUrl).subscribe({
      next: (file) => saveFile(file, `${UserApprovalStatus[status]} Companies.csv`),
      error: failureIsTold,
    });
  }

  private getCompanies(status: UserApprovalStatus): Observable<CompanyRecord[]> {
    return this.znApiService.get<CompanyRecord[] | null>(`/Companies/${status}`).pipe(map((answer) => answer ?? []));
  }

  private othersThan(id: number): CompanyRecord[] {
    return [this.companies, this.approvedCompanies]
      .flatMap((list) => (list.hasValue() ? list.value() : []))
      .filter((company) => company.id !== id);
  }
}
