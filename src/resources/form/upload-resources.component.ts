import { Component, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import type { Subscription } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { ResourceType } from '../model/resource';
import { injectLibrary } from '../services/library';
import { ResourcesService } from '../services/resources.service';
import { ResourcesActions } from '../store/resources.actions';
import { createResourceForm, resourceBody } from './resource-form';
import { ResourceFormComponent } from './resource-form.component';

/** Adds a file or a link to a folder. */
@Component({
  selector: 'upload-resources',
  imports: [
    MatIcon,
    PageHeadComponent,
    ReactiveFormsModule,
    ResourceFormComponent,
    RouterLink,
    SaveBarComponent,
    TranslatePipe,
  ],
  template: `
    <zn-page-head [heading]="'fileUpload' | translate" [line]="'Resources_Add' | translate">
      <a class="way-back" [routerLink]="address">
        <mat-icon class="i small flip">arrow_back</mat-icon>{{ 'backToFolder' | translate }}
      </a>
    </zn-page-head>
    <form class="stack" novalidate [formGroup]="form">
      <section class="card stack">
        <p class="small soft">{{ 'youCanChooseOnlyOneWayToUploadContent' | translate }}</p>
        <resource-form [group]="form" [progress]="progress()" (uploadCancelled)="cancel()" />
      </section>
      <zn-save-bar
        buttonId="save-new-resource"
        textKey="postCapitals"
        [form]="form"
        [isSaving]="progress() !== null"
        (save)="post()"
      />
    </form>
  `,
  host: { class: 'stack narrow' },
})
export class UploadResourcesComponent {
  private readonly resourcesService = inject(ResourcesService);
  private readonly notices = inject(NoticesService);
  private readonly store = inject(Store);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly library = injectLibrary();
  private readonly folderId = Number(inject(ActivatedRoute).snapshot.paramMap.get('folderId'));
  private upload?: Subscription;

  protected readonly address = `${this.library.address()}/${this.folderId}`;
  protected readonly form = createResourceForm();
  /** Of the upload, in percent; null while nothing is on its way. */
  protected readonly progress = signal<number | null>(null);

  constructor() {
    protectChanges(() => this.form.dirty);
  }

  protected post(): void {
    this.progress.set(0);
    this.upload = this.resourcesService
      .createResource(
        this.folderId,
        resourceBody(this.form.getRawValue(), this.folderId),
        (percent) => this.progress.set(percent),
        this.library.groupId(),
      )
      .subscribe({ next: () => this.leave(), error: () => this.progress.set(null) });
  }

  protected cancel(): void {
    this.upload?.unsubscribe();
    this.progress.set(null);
  }

  private leave(): void {
    const isLink = this.form.controls.type.value === ResourceType.Link;
    this.library.log(isLink ? 'resources_upload_links' : 'resources_upload_files', {
      target: String(this.folderId),
      keywords: '1',
    });
    this.store.dispatch(ResourcesActions.createResourceSuccessfully());
    this.form.markAsPristine();
    this.notices.tell('resourceSuccessfullyAddedToFolder');
    if (!this.hasGoneOn()) {
      void this.leadOn(this.address);
    }
  }
}
