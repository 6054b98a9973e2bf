/*
 * Puts together the page of automatic widgets: social media links, the profile reminder, the
 * donation appeal and a list of plain switches. The reminder and the donations load and save by
 * themselves, so only the links and the switches are handled here. Links are read again before
 * saving, the editor's changes are applied to that reading, and a reload brings the stored state
 * back to the editor. The switches hold no state here: they show the common settings, and a flip
 * is sent there as one update.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { finalize, switchMap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { injectReadBeforeSaving } from '../../../core/saving/read-before-saving';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AdminSocialMediaComponent } from '../../../shared/social-media-links/admin-social-media.component';
import type { SocialMediaLinkItem } from '../../../shared/social-media-links/social-media-link-item';
import { SocialMediaService } from '../../../shared/social-media-links/social-media.service';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { type AutomaticWidget, AutomaticWidgetSettings } from './automatic-widget-settings';
import { DonationSettingsComponent } from './donation/donation-settings.component';
import { LinkedInSyncPopupSettingsComponent } from './profile-reminder/linkedin-sync-popup-settings.component';
import { SettingsToggleComponent } from './settings-toggle.component';

/** What the platform shows members by itself, beside the cards that administrators write. */
@Component({
  selector: 'general-settings',
  imports: [
    AdminSocialMediaComponent,
    AwaitedComponent,
    DonationSettingsComponent,
    LinkedInSyncPopupSettingsComponent,
    PageHeadComponent,
    SettingsToggleComponent,
    TranslatePipe,
  ],
  template: `
    <zn-page-head [heading]="'automaticWidgets' | translate" />
    @if (socialMediaLinks.hasValue()) {
      <zn-social-media
        [isSaving]="isSavingLinks()"
        [showSaveButton]="true"
        [socialMediaLinks]="socialMediaLinks.value()"
        (submitData)="saveLinks($event)"
      />
    } @else {
      <zn-awaited class="card" [of]="socialMediaLinks" />
    }
    <zn-linkedin-sync-popup-settings />
    <zn-donation />
    <section class="card">
      @for (widget of widgets; track widget.name) {
        <settings-toggle
          [isChecked]="isOn(widget)"
          [moreInfoText]="widget.moreInfoText"
          [settingDescription]="widget.description | translate"
          [settingTitle]="widget.title | translate"
          (onChanged)="switch(widget, $event)"
        />
      }
    </section>
  `,
  styles: `
    settings-toggle + settings-toggle {
      display: block;
      border-block-start: 1px solid var(--line);
    }
  `,
  host: { class: 'stack narrow' },
})
export class GeneralSettingsComponent {
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly socialMediaService = inject(SocialMediaService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly settings = this.horizontalSettingsService.chosenSettings;
  private readonly readBeforeSaving = injectReadBeforeSaving();
  /**
   * Undefined until the links have loaded, because the template creates the editor only then. Code
   * that may run earlier or later than that has to allow for its absence.
   */
  private readonly linksEditor = viewChild(AdminSocialMediaComponent);

  protected readonly widgets = AutomaticWidgetSettings;
  protected readonly socialMediaLinks = rxResource({ stream: () => this.socialMediaService.getAllSocialMedia() });
  protected readonly isSavingLinks = signal(false);

  constructor() {
    protectChanges(() => Boolean(this.linksEditor()?.isComponentDirty()));
  }

  /**
   * A widget can stand for several settings and is on only if all of them are. With two settings,
   * one true and one false, it shows as off, and so it does while the settings have not arrived.
   */
  protected isOn({ settings }: AutomaticWidget): boolean {
    return settings.every((setting) => this.settings()?.[setting]);
  }

  /**
   * Gives all settings of the widget the same value in one update, so they cannot drift apart
   * here: for settings a and b, switching on sends a and b as true. The event is logged only once
   * the update has succeeded.
   */
  protected async switch({ name, settings }: AutomaticWidget, isOn: boolean): Promise<void> {
    const changes = Object.fromEntries(settings.map((setting) => [setting, isOn]));
    const isSaved = await this.horizontalSettingsService.updateHorizontalSettings(changes);
    if (isSaved) {
      this.eventLogService.log('adminend', `${name}_toggle`, { status: isOn ? 'on' : 'off' });
    }
  }

  protected saveLinks(links: readonly SocialMediaLinkItem[]): void {
    // The editor is asked for its change before anything is sent. The result is a function, which
    // is applied below to the links as they are stored by then and not to those the page loaded.
    // The editor exists at this point, since the call comes from its own event.
    const change = this.linksEditor()!.changesFor(links);
    this.isSavingLinks.set(true);
    this.readBeforeSaving(this.socialMediaService.getAllSocialMedia())
      .pipe(
        switchMap((stored) => this.socialMediaService.updateSocialMedia(change(stored))),
        finalize(() => this.isSavingLinks.set(false)),
      )
      .subscribe({
        next: () => {
          // The editor takes its values as saved before the reload brings new ones. While
          // reloading, the resource keeps its present value, so the template does not remove the
          // editor.
          this.linksEditor()?.takeSaved();
          this.notices.tell('UpdateSuccessful');
          // New links have their ids now, and others may have added some.
          this.socialMediaLinks.reload();
        },
        error: failureIsTold,
      });
  }
}
