/*
 * Shows one change as a card: a row with the member and the field name, and a list of facts below
 * it while the card is open. The parent supplies the change and the columns. UnfoldRowDirective
 * sits on the host element, and the card takes both the open state and the id of the body from it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { fullName } from '../../../core/member/full-name';
import { UnfoldButtonComponent } from '../../../shared/page-layout/unfold-button.component';
import { UnfoldRowDirective } from '../../../shared/page-layout/unfold-row.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { CrmFieldUpdate } from '../model/crm-log';
import type { CrmColumn } from './crm-column';
import { CrmMemberComponent } from './crm-member.component';
import { CrmTextsService } from './crm-texts.service';

/** A change as phones show it: whose and which, and the rest on demand. A tick box and a status may stand inside. */
@Component({
  selector: 'crm-update-card',
  imports: [CrmMemberComponent, TranslatePipe, UnfoldButtonComponent],
  template: `
    <div class="row">
      <span class="choice"><ng-content select="zn-choose-row" /></span>
      <crm-member [update]="update()">
        <span class="line">
          <span class="small soft">{{ fieldName() }}</span>
          <ng-content select="sync-status" />
        </span>
      </crm-member>
      <button type="button" znUnfold [attr.aria-label]="('details' | translate) + ': ' + name()"></button>
    </div>
    @if (row.isOpen()) {
      <div class="unfold-body" [id]="row.bodyId">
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
  hostDirectives: [UnfoldRowDirective],
})
export class CrmUpdateCardComponent<T extends CrmFieldUpdate> {
  private readonly crmTexts = inject(CrmTextsService);

  readonly update = input.required<T>();
  /**
   * A column whose text is empty gets no line. Where a column has a hint, the card prints it in
   * place of the text, as there is no tooltip here to hold it.
   */
  readonly columns = input.required<readonly CrmColumn<T>[]>();

  /**
   * The instance that hostDirectives puts on this very element, so each card has its own.
   */
  protected readonly row = inject(UnfoldRowDirective);
  protected readonly fieldName = computed(() => this.crmTexts.fieldName(this.update()));
  /**
   * Goes into the button's label, so that the buttons of different cards can be told apart. It is
   * read for every card, so fullName also gets an undefined user here.
   */
  protected readonly name = computed(() => `${this.fieldName()}, ${fullName(this.update().user)}`);
}
