import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

export type ApprovalEntity = 'pending-users' | 'pending-groups' | 'pending-companies';

/** Leads from one list of what waits for approval to another. */
@Component({
  selector: 'entity-selector',
  imports: [TranslatePipe],
  template: `
    <select #box class="input" [attr.aria-label]="'whatWaitsForApproval' | translate" (change)="open(box)">
      @for (option of options; track option.value) {
        <option [selected]="option.value === entity()" [value]="option.value">{{ option.titleKey | translate }}</option>
      }
    </select>
  `,
  styles: `
    :host {
      display: block;
    }

    @media (max-width: 600px) {
      :host {
        flex: 1 1 100%;
      }
    }
  `,
})
export class EntitySelectorComponent {
  private readonly router = inject(Router);

  /** The list on show. */
  readonly entity = input.required<ApprovalEntity>();

  protected readonly options: readonly { value: ApprovalEntity; titleKey: string }[] = [
    { value: 'pending-users', titleKey: 'usersTitle' },
    { value: 'pending-groups', titleKey: 'groups' },
    { value: 'pending-companies', titleKey: 'companies' },
  ];

  /** Whoever stays for the sake of unsaved changes still has the same list before them. */
  protected async open(box: HTMLSelectElement): Promise<void> {
    if (!(await this.router.navigate(['/admin/manage-users/approval', box.value]))) {
      box.value = this.entity();
    }
  }
}
