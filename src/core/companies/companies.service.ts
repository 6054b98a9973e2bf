import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { inTime, quietly } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import type { CompanyDetails } from './company-details';

interface CompanyByEmployees {
  id: number;
  name: string;
  logoUrl?: string;
  employes: number;
}

/** Looks up the companies that members work for. */
@Service()
export class CompaniesService {
  private readonly znApiService = inject(ZnApiService);

  getCompanyById(companyId: number): Observable<CompanyDetails> {
    return this.znApiService.get(`/Companies/Company/${companyId}`);
  }

  /** The companies with the most employees. */
  getCompanyByEmployees(count: number): Observable<CompanyByEmployees[]> {
    return this.znApiService
      .get<CompanyByEmployees[] | null>(`/Companies/CompaniesByEmployes/${count}`)
      .pipe(map((companies) => companies ?? []));
  }

  getApprovedAndPendingCompanies(text: string): Observable<{ id: number; title: string }[]> {
    return this.znApiService
      .post<{ id: number; title: string }[] | null>(
        '/Companies/ApprovedAndPendingCompanies/',
        { text },
        { ...quietly, ...inTime },
      )
      .pipe(map((companies) => companies ?? []));
  }
}
