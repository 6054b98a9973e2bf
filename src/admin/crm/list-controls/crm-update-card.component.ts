import { Component, computed, inject, input, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { fullName } from '../../../core/member/full-name';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { CrmFieldUpdate } from '../model/crm-log';
import type { CrmColumn } from './crm-column';
import { CrmMemberComponent } from './crm-member.component';
import { CrmTextsService } from './crm-texts.service';

let nextId = 0;

/** A change as phones show it: whose and which, and the rest on demand. A tick box and a status may stand inside. */
@Component({
  selector: 'crm-update-card',
  imports: [CrmMemberComponent, MatIcon, TranslatePipe],
  template: `
    <div class="row">
      <span class="choice"><ng-content select="zn-choose-row" /></span>
      <crm-member [update]="update()">
        <span class="line">
          <span class="small soft">{{ fieldName() }}</span>
          <ng-content select="sync-status" />
        </span>
      </crm-member>
      <button
        class="icon-btn"
        type="button"
        [attr.aria-controls]="isOpen() ? bodyId : null"
        [attr.aria-expanded]="isOpen()"
        [attr.aria-label]="('details' | translate) + ': ' + name()"
        (click)="isOpen.set(!isOpen())"
      >
        <mat-icon class="i">expand_more</mat-icon>
      </button>
    </div>
    @if (isOpen()) {
      <div class="unfold-body" [id]="bodyId">
        <dl class="facts">
          @for (column of columns(); track column.titleKey) {
            @if (column.text(update()); as text) {
              <div>
                <dt>{{ column.titleKey | translate }}</dt>
                <dd dir="auto">{{ column.hint?.(update()) ?? text }}</dd>
              </div>
            }
          }
        </dl>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .choice {
      display: contents;
    }

    dd {
      white-space: pre-line;
    }
  `,
  host: { class: 'unfold' },
})
export class CrmUpdateCardComponent<T extends CrmFieldUpdate> {
  private readonly crmTexts = inject(CrmTextsService);

  readonly update = input.required<T>();
  readonly columns = input.required<readonly CrmColumn<T>[]>();

  protected readonly isOpen = signal(false);
  protected readonly bodyId = `crm-update-${nextId++}`;
  protected readonly fieldName = computed(() => this.crmTexts.fieldName(this.update()));
  protected readonly name = computed(() => `${this.fieldName()}, ${fullName(this.update().user)}`);
}
