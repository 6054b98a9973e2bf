/*
 * Shows one survey as a list item and turns clicks on it into outputs; it neither navigates nor
 * calls the back end itself. The survey and its index come in from the parent, the two computed
 * menus feed the child menus, and the key of the chosen item decides which output fires. What
 * happens next is up to whoever listens.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { LanguageService } from '../../core/translations/language.service';
import { ButtonOptionListComponent } from '../../shared/menus/button-option-list.component';
import { EditDeleteMenuBuilder } from '../../shared/menus/edit-delete-menu-builder';
import { ItemMenuComponent } from '../../shared/menus/item-menu.component';
import type { MenuItem } from '../../shared/menus/menu-item';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { SurveyItem } from '../survey';

/** A survey in the list, with everything that can be done with it. */
@Component({
  selector: 'li[survey-card]',
  imports: [ButtonOptionListComponent, FormattedDatePipe, ItemMenuComponent, MatIcon, TranslatePipe],
  template: `
    <div class="stack">
      <div>
        <h3>
          <bdi>{{ survey().title }}</bdi>
        </h3>
        <p class="small soft">{{ 'surveys_CreatedOn' | translate }}: {{ survey().createDate | formattedDate }}</p>
      </div>
      <div class="line">
        <zn-button-option-list
          buttonMdiIconName="share"
          [buttonIndex]="index()"
          [buttonTitle]="'surveys_ShareCapitals' | translate"
          [id]="'btn-survey-share-' + index()"
          [isPrimary]="false"
          [menuItems]="waysToShare()"
          (menuItemClick)="($event === 'link' ? notifyShareableLinkClicked : notifyViaEmailClicked).emit()"
        />
        <button
          class="btn quiet"
          type="button"
          [id]="'btn-download-survey-results-' + index()"
          (click)="notifyDownloadResultsClicked.emit()"
        >
          <mat-icon class="i">file_download</mat-icon>{{ 'surveys_DownloadResultsCapitals' | translate }}
        </button>
      </div>
    </div>
    <zn-item-menu
      [menuGroups]="menu()"
      (menuItemClick)="($event === 'edit' ? notifyEditMenuClicked : notifyDeleteMenuClicked).emit()"
    />
  `,
  styles: `
    :host:last-child {
      padding-block-end: 0;
      border-block-end: 0;
    }
  `,
})
export class SurveyCardComponent {
  private readonly languageService = inject(LanguageService);

  readonly survey = input.required<SurveyItem>();
  /** Its place in the list, from 0. */
  readonly index = input.required<number>();

  /**
   * None of the outputs carries a value, so the listener has to know from its own binding which
   * survey is meant.
   */
  readonly notifyEditMenuClicked = output();
  readonly notifyDeleteMenuClicked = output();
  readonly notifyShareableLinkClicked = output();
  readonly notifyViaEmailClicked = output();
  readonly notifyDownloadResultsClicked = output();

  /**
   * The template compares the chosen key with 'edit' alone and takes every other key for delete,
   * so a third entry here would fire the delete output until the template tells it apart.
   */
  protected readonly menu = computed(() =>
    EditDeleteMenuBuilder.buildEditDeleteMenu(
      this.languageService.translate('surveys_EditSurvey'),
      this.languageService.translate('surveys_DeleteSurvey'),
    ),
  );
  /**
   * The template tests these keys: 'link' fires the shareable link output, any other key the email
   * one, so a new way to share needs its own branch there. Being computed, the array stays the
   * same object until a signal read in it changes.
   */
  protected readonly waysToShare = computed<MenuItem[]>(() => [
    {
      key: 'link',
      title: this.languageService.translate('surveys_GetShareableLink'),
      materialIconName: 'content_copy',
    },
    { key: 'email', title: this.languageService.translate('surveys_ViaEmail'), materialIconName: 'mail_outline' },
  ]);
}
