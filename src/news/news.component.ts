import { Component, computed, effect, inject, untracked } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { MobileService } from '../core/device/mobile.service';
import { injectGroupOfPage } from '../core/groups/group-data';
import { UrlHelper } from '../core/helpers/url-helper';
import { LanguageService } from '../core/translations/language.service';
import { EventLogService } from '../core/usage-events/event-log.service';
import { injectAsk } from '../shared/dialogs/ready-made/ask';
import { PageHeadComponent } from '../shared/page-layout/page-head.component';
import { SafeHtmlPipe } from '../shared/pipes/safe-html.pipe';
import { SetLinkTargetPipe } from '../shared/pipes/set-link-target.pipe';
import { SetStyleDirectionPipe } from '../shared/pipes/set-style-direction.pipe';
import { TranslatePipe } from '../shared/pipes/translate.pipe';
import { DndEditableListComponent, type RowMove } from '../shared/small-controls/dnd-editable-list.component';
import { SwitchComponent } from '../shared/small-controls/switch.component';
import { BulkActionsComponent } from '../shared/tables/bulk-actions.component';
import { ChoosePageComponent } from '../shared/tables/choose-page.component';
import { ChooseRowComponent } from '../shared/tables/choose-row.component';
import { Selection } from '../shared/tables/selection';
import { LoadFailureComponent } from '../shared/widgets/load-failure.component';
import type { NewsWidgetItem } from './news-widget-item';
import { newsFeature } from './news-widget-state';
import { NewsWidgetActions } from './news-widget.actions';

/** So many widgets the platform may have, and a group. */
const LIMITS = { platform: 12, group: 3 };

/** The news that administrators write for the feed of the platform, or of a group: in order, shown or hidden. */
@Component({
  selector: 'news-widgets',
  imports: [
    BulkActionsComponent,
    ChoosePageComponent,
    ChooseRowComponent,
    DndEditableListComponent,
    LoadFailureComponent,
    MatIcon,
    MatTooltip,
    PageHeadComponent,
    RouterLink,
    SafeHtmlPipe,
    SetLinkTargetPipe,
    SetStyleDirectionPipe,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './news.component.html',
  styleUrl: './news.component.scss',
  host: { class: 'stack' },
})
export class NewsComponent {
  private readonly store = inject(Store);
  private readonly ask = injectAsk();
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  private readonly group = injectGroupOfPage();

  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly widgets = this.store.selectSignal(newsFeature.selectWidgets);
  protected readonly hasFailed = this.store.selectSignal(newsFeature.selectHasFailed);
  protected readonly shown = computed(() => [...(this.widgets() ?? [])]);
  protected readonly selection = new Selection({ rows: () => this.shown(), idOf: ({ id }: NewsWidgetItem) => id });

  private readonly limit = computed(() => (this.groupId() ? LIMITS.group : LIMITS.platform));
  protected readonly isFull = computed(() => this.shown().length >= this.limit());
  protected readonly limitText = computed(() =>
    this.languageService.translate('youMayAddUpToWidgets').replace(/#MaxNumberOfWidgets#/gi, String(this.limit())),
  );

  constructor() {
    effect(() => {
      this.groupId();
      untracked(() => this.load());
    });
  }

  protected load(): void {
    this.store.dispatch(NewsWidgetActions.getNewsWidgets({ groupId: this.groupId() }));
  }

  protected imageOf({ image }: NewsWidgetItem): string | undefined {
    const { thumbUrl, originalUrl } = image ?? {};
    if (originalUrl === '') {
      return undefined;
    }
    return this.isMobileModeOn() ? originalUrl || thumbUrl : thumbUrl || originalUrl;
  }

  protected addressOf({ linkUrl }: NewsWidgetItem): string {
    return UrlHelper.getFormattedUrl(linkUrl, true);
  }

  protected show(widget: NewsWidgetItem, isShow: boolean): void {
    this.log('news_hide_widget', widget.id, isShow ? 'show' : 'hide');
    this.store.dispatch(
      NewsWidgetActions.updateIsShowNewsWidgets({ groupId: this.groupId(), widget: { ...widget, isShow } }),
    );
  }

  protected enableButton(widget: NewsWidgetItem, isEnabled: boolean): void {
    this.log('news_toggle_enable_video', widget.id, isEnabled ? 'enable' : 'disable');
    this.store.dispatch(
      NewsWidgetActions.toggleWidgetButton({
        groupId: this.groupId()!,
        widget: { ...widget, disableButton: !isEnabled },
      }),
    );
  }

  protected move({ previousIndex, currentIndex }: RowMove): void {
    const widget = { ...this.shown()[previousIndex]!, order: currentIndex + 1 };
    this.store.dispatch(NewsWidgetActions.updateOrderNewsWidgets({ groupId: this.groupId(), widget }));
  }

  protected logCreation(): void {
    this.eventLogService.log('adminend', 'news_create_widget', { group_id: this.groupId() });
  }

  protected async delete(ids: readonly number[]): Promise<void> {
    const isConfirmed = await this.ask({
      dialogTitleKey: 'deleteNewsWidgets',
      dialogContentKey: 'areYouSureToDeleteThisWidget',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isConfirmed) {
      this.store.dispatch(NewsWidgetActions.deleteNewsWidgets({ groupId: this.groupId(), ids }));
      ids.forEach((id) => this.log('news_delete_widget', id));
      this.selection.forget(ids);
    }
  }

  private log(event: string, id: number, type?: string): void {
    this.eventLogService.log('adminend', event, { target: String(id), type, group_id: this.groupId() });
  }
}
