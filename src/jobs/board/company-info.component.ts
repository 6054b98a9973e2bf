import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { map } from 'rxjs';
import { CompaniesService } from '../../core/companies/companies.service';
import { orElse } from '../../core/helpers/or-else';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** The companies for which most members work; each leads to them. */
@Component({
  selector: 'zn-company-info',
  imports: [IfPageDirective, LogIdDirective, MatIcon, RouterLink, TranslatePipe],
  template: `
    @if (companies().length) {
      <section class="card">
        <div class="card-head">
          <h2>{{ 'companiesInNetwork' | translate }}</h2>
        </div>
        <ul class="cells">
          @for (company of companies(); track company.id) {
            @let name = company.name || ('secretCompany' | translate);
            <li>
              <span class="pic">
                @if (company.logoUrl) {
                  <img alt="" loading="lazy" [src]="company.logoUrl" />
                } @else {
                  <mat-icon class="i">work</mat-icon>
                }
              </span>
              <b class="name cut2" dir="auto" [title]="name">{{ name }}</b>
              <a
                *znIfPage="'/directory'"
                class="small"
                log-id="job_company_widget_view"
                routerLink="/directory"
                [_target]="name"
                [queryParams]="{ companyId: company.id }"
              >
                @if (company.employes > 1) {
                  {{ 'membersWorkHere' | translate: '' : [{ replace: '#membersNum#', with: company.employes }] }}
                } @else {
                  {{ 'memberWorksHere' | translate: '' : [{ replace: '#memberNum#', with: company.employes }] }}
                }
              </a>
            </li>
          }
        </ul>
      </section>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .cells {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--s-3);
    }

    li {
      display: grid;
      justify-items: center;
      align-content: start;
      gap: var(--s-2);
      padding: var(--s-4) var(--s-3);
      border: 1px solid var(--line);
      border-radius: var(--r-m);
      text-align: center;
    }

    /* Large enough for a finger, without room of its own. */
    li > a {
      margin-block: auto calc(-1 * var(--s-3));
      padding-block: var(--s-3);
    }

    @media (max-width: 600px) {
      .cells {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
    }
  `,
})
export class CompanyInfoComponent {
  protected readonly companies = toSignal(
    inject(CompaniesService)
      .getCompanyByEmployees(6)
      .pipe(
        map((companies) => companies.filter(({ employes }) => employes > 0)),
        orElse([]),
      ),
    { initialValue: [] },
  );
}
