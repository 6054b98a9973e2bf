import { computed, inject, Service, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { finalize, map, tap, type Observable } from 'rxjs';
import type { ApiErrorBody, ApiResponseContent } from '../../../../core/gateway/api-response';
import { isRefusal } from '../../../../core/gateway/is-refusal';
import { falseIsAnAnswer } from '../../../../core/gateway/request-options';
import { ZnApiService } from '../../../../core/gateway/zn-api.service';
import { MemberScope } from '../../../../core/member/member-scope';
import { UserApprovalStatus } from '../../../../core/member/user-approval-status';
import { ListToolsService } from '../../list-tools/list-tools.service';
import { type CompanyDetail, type CompanyRecord, distinctCompanies } from './company-record';

/** A text in a company's field that the back end has not confirmed yet. */
interface TypedDetail {
  id: number;
  detail: CompanyDetail;
  text: string;
  isOnItsWay: boolean;
  /** An earlier text was on its way when this one was typed, and may be stored by now. */
  isCorrection: boolean;
}

const isSameField = (a: TypedDetail, b: TypedDetail): boolean => a.id === b.id && a.detail === b.detail;

/** The companies that members have added. Who comes back to them finds the list as it was. */
@Service()
export class PendingCompaniesService {
  private readonly znApiService = inject(ZnApiService);
  private readonly listToolsService = inject(ListToolsService);

  readonly companies = rxResource({
    stream: () => this.getCompanies(UserApprovalStatus.Pending).pipe(map(distinctCompanies)),
  });
  /** For comparison only. */
  private readonly approvedCompanies = rxResource({ stream: () => this.getCompanies(UserApprovalStatus.Approved) });
  private readonly typed = signal<readonly TypedDetail[]>([]);
  /** Somebody typed what is neither stored nor on its way. */
  readonly hasUnsavedDetails = computed(() => {
    const companies = this.companies.hasValue() ? this.companies.value() : [];
    return companies.some((company) => this.isUnsaved(company, 'address') || this.isUnsaved(company, 'externalId'));
  });

  constructor() {
    inject(MemberScope).ended$.subscribe(() => {
      this.companies.set(undefined);
      this.approvedCompanies.set(undefined);
      this.typed.set([]);
    });
  }

  /** The present lists stay until the new ones are there. */
  reload(): void {
    this.typed.update((typed) => typed.filter(({ isOnItsWay }) => isOnItsWay));
    this.companies.reload();
    this.approvedCompanies.reload();
  }

  getCompanies(status: UserApprovalStatus): Observable<CompanyRecord[]> {
    return this.znApiService.get<CompanyRecord[] | null>(`/Companies/${status}`).pipe(map((answer) => answer ?? []));
  }

  UpdatePendingCompanies(companies: readonly CompanyRecord[], status: UserApprovalStatus): Observable<unknown> {
    const chosen = companies.map((company) => {
      const isRefused = this.isExternalIdTaken(company, this.textOf(company, 'externalId'));
      const { externalId } = company;
      return { ...this.asTyped(company), ...(isRefused && { externalId }), isApproved: true };
    });
    return this.znApiService.post(`/Companies/${status}`, { Companies: chosen }, falseIsAnAnswer);
  }

  /** Another company of the same name is there already. */
  isLocationTaken({ id, name }: CompanyRecord, address: string): boolean {
    return this.othersThan(id).some((other) => other.name === name && other.address === address);
  }

  AddCompanyLocation(company: CompanyRecord, address: string): Observable<unknown> {
    const { id, name } = company;
    return this.save(company, 'address', address, this.znApiService.post('/Companies/Location', { id, name, address }));
  }

  isExternalIdTaken({ id }: CompanyRecord, externalId: string): boolean {
    const wanted = externalId.trim();
    return wanted !== '' && this.othersThan(id).some((other) => other.externalId?.trim() === wanted);
  }

  addCompanyExternalId(company: CompanyRecord, externalId: string): Observable<unknown> {
    const request$ = this.znApiService.post('/Companies/ExternalId', { id: company.id, externalId });
    return this.save(company, 'externalId', externalId, request$);
  }

  /** The text in a field of the company: what is stored, until something else is typed. */
  textOf(company: CompanyRecord, detail: CompanyDetail): string {
    return this.asTyped(company)[detail] ?? '';
  }

  /** Something else was typed than what is stored, and has not been sent. */
  isUnsaved(company: CompanyRecord, detail: CompanyDetail): boolean {
    const typed = this.typedIn(company, detail);
    return !!typed && !typed.isOnItsWay && (typed.isCorrection || typed.text !== (company[detail] ?? ''));
  }

  /** What is typed stays while a search or another page of the list hides the company. */
  type(company: CompanyRecord, detail: CompanyDetail, text: string): void {
    this.hold({ id: company.id, detail, text, isOnItsWay: false, isCorrection: this.mayDiffer(company, detail) });
  }

  downloadCompanies(status: UserApprovalStatus): void {
    this.listToolsService.download(`/Companies/Download/${status}`, `${UserApprovalStatus[status]} Companies.csv`);
  }

  private save(
    company: CompanyRecord,
    detail: CompanyDetail,
    text: string,
    request$: Observable<unknown>,
  ): Observable<unknown> {
    const isCorrection = this.mayDiffer(company, detail);
    const sent: TypedDetail = { id: company.id, detail, text, isOnItsWay: true, isCorrection };
    this.hold(sent);
    return request$.pipe(
      tap({
        next: () => this.store(sent),
        error: (failure: ApiErrorBody | ApiResponseContent<unknown>) =>
          ('isSuccess' in failure || isRefusal(failure)) && this.refuse(sent),
      }),
      finalize(() =>
        // Where the line was cut, the text may be stored all the same.
        this.typed.update((all) =>
          all.map((other) => (other === sent ? { ...sent, isOnItsWay: false, isCorrection: true } : other)),
        ),
      ),
    );
  }

  /** Neither it nor what was typed since then has to correct anything because of it. */
  private refuse(sent: TypedDetail): void {
    const { isCorrection } = sent;
    this.typed.update((all) =>
      all.map((other) =>
        other === sent || (isSameField(other, sent) && !other.isOnItsWay)
          ? { ...other, isOnItsWay: false, isCorrection }
          : other,
      ),
    );
  }

  private store(sent: TypedDetail): void {
    const typed = this.typed().find((other) => isSameField(other, sent));
    if (!typed) {
      // A later text was stored first: this answer is out of date.
      return;
    }
    this.companies.update((companies) =>
      companies?.map((company) => (company.id === sent.id ? { ...company, [sent.detail]: sent.text } : company)),
    );
    if (typed.text === sent.text) {
      this.typed.update((all) => all.filter((other) => other !== typed));
    }
  }

  /** The back end may have another text by now than the company's record. */
  private mayDiffer(company: CompanyRecord, detail: CompanyDetail): boolean {
    const typed = this.typedIn(company, detail);
    return !!typed && (typed.isOnItsWay || typed.isCorrection);
  }

  private typedIn({ id }: CompanyRecord, detail: CompanyDetail): TypedDetail | undefined {
    return this.typed().find((typed) => typed.id === id && typed.detail === detail);
  }

  private hold(typed: TypedDetail): void {
    this.typed.update((all) => [...all.filter((other) => !isSameField(other, typed)), typed]);
  }

  private asTyped(company: CompanyRecord): CompanyRecord {
    const typed = this.typed().filter(({ id }) => id === company.id);
    return { ...company, ...Object.fromEntries(typed.map(({ detail, text }) => [detail, text])) };
  }

  private othersThan(id: number): CompanyRecord[] {
    return [this.companies, this.approvedCompanies]
      .flatMap((list) => (list.hasValue() ? list.value() : []))
      .filter((company) => company.id !== id);
  }
}
