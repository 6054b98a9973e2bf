/*
 * Edits one resource in a dialog that gets the listed resource as its data. The form is built from
 * a fresh read of that resource, not from the listed copy. Saving runs through SharedForm to
 * updateResource, and progress serves both as the percentage on show and as the lock against a
 * second save. Success hands the answer to the store and closes the dialog; failure or cancelling
 * opens the lock again and leaves the form as it is.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { Store } from '@ngrx/store';
import type { Observable, Subscription } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { SharedForm } from '../../core/saving/shared-form';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { changedFields } from '../form/changed-fields';
import { createResourceForm, resourceBody } from '../form/resource-form';
import { ResourceFormComponent } from '../form/resource-form.component';
import { type Resource, ResourceType } from '../model/resource';
import { injectLibrary } from '../services/library';
import { ResourcesService } from '../services/resources.service';
import { ResourcesActions } from '../store/resources.actions';

/** Changes a file, a picture or a link. It stays open until that has worked. */
@Component({
  selector: 'resource-dialog-edit',
  imports: [AwaitedComponent, MatDialogModule, MatIcon, ReactiveFormsModule, ResourceFormComponent, TranslatePipe],
  template: `
    <div class="dialog-head">
      <h2 mat-dialog-title>{{ (isLink ? 'editLink' : 'editFile') | translate }}</h2>
      <button type="button" class="icon-btn" [attr.aria-label]="'close' | translate" (click)="close()">
        <mat-icon class="i">close</mat-icon>
      </button>
    </div>
    <div class="dialog-body">
      @if (form(); as form) {
        <form novalidate [formGroup]="form">
          <resource-form
            [group]="form"
            [progress]="progress()"
            [resource]="resource.value()"
            (uploadCancelled)="cancelUpload()"
          />
        </form>
      } @else {
        <zn-awaited [of]="resource" />
      }
    </div>
    <div class="dialog-foot">
      <button type="button" class="btn quiet" id="close" (click)="close()">{{ 'cancel' | translate }}</button>
      <button type="button" class="btn primary" id="save" [disabled]="!form() || progress() !== null" (click)="save()">
        {{ 'save' | translate }}
      </button>
    </div>
  `,
  styles: `
    /* The fields scroll; what saves them stays in sight. */
    :host {
      display: grid;
      grid-template-rows: auto minmax(0, 1fr) auto;
      inline-size: 620px;
      max-block-size: 90dvh;
    }

    @media (max-width: 1024px) {
      :host {
        inline-size: 100%;
        block-size: 100dvh;
        max-block-size: none;
      }
    }
  `,
})
export class ResourceDialogEditComponent {
  private readonly dialogRef = inject<MatDialogRef<ResourceDialogEditComponent>>(MatDialogRef);
  private readonly resourcesService = inject(ResourcesService);
  private readonly notices = inject(NoticesService);
  private readonly store = inject(Store);
  private readonly library = injectLibrary();
  /**
   * Gives the ids and the type at once; the values of the fields come from read().
   */
  private readonly listed = inject<Resource>(MAT_DIALOG_DATA);
  /**
   * The save under way, kept so that cancelUpload can end it.
   */
  private upload?: Subscription;

  /**
   * Taken from the listed resource, so the heading is right before the read has answered.
   */
  protected readonly isLink = this.listed.type === ResourceType.Link;
  protected readonly resource = rxResource({ stream: () => this.read() });
  /**
   * Null until the resource is there, which shows the waiting widget and disables the save button.
   * A new value of the resource would build a new form.
   */
  protected readonly form = computed(() =>
    this.resource.hasValue() ? createResourceForm(this.resource.value()) : null,
  );
  /**
   * Has to stand below form: fields are initialised in order, and this one passes form on.
   */
  private readonly shared = new SharedForm(this.form, () => this.read(), createResourceForm, [['type', 'url', 'file']]);
  /** Of the upload, in percent; null while nothing is on its way. */
  protected readonly progress = signal<number | null>(null);
  /**
   * Without a form nothing can have been changed, so closing while the resource loads counts as
   * unchanged.
   */
  protected readonly close = injectClosing(() => Boolean(this.form()?.dirty));

  protected save(): void {
    const form = this.form()!;
    // Touching all fields brings out their errors. The check of progress stands here as well as on
    // the button, so a second call cannot start another request.
    if (form.invalid || this.progress() !== null) {
      form.markAllAsTouched();
      return;
    }
    const { id, folderId } = this.listed;
    // Taken before the request, so the log names the fields that were changed at the time of
    // saving.
    const keywords = changedFields(form);
    // 0 is not null, so the lock closes before the first percentage arrives, also where no file is
    // sent.
    this.progress.set(0);
    this.upload = this.shared
      .save((values, stored) =>
        this.resourcesService.updateResource(
          this.listed,
          resourceBody(values, folderId, stored),
          (percent) => this.progress.set(percent),
          this.library.groupId(),
        ),
      )
      .subscribe({
        // Progress keeps its number here, so the save button stays disabled while the dialog goes
        // away.
        next: (resource) => {
          this.library.log('resources_edit_resource_InFolder', {
            keywords,
            status: String(id),
            target: String(folderId),
          });
          // Passes on the resource from the answer, not the values of the form.
          this.store.dispatch(ResourcesActions.updateResourceSuccessfully({ resource }));
          this.notices.tell('yourChangesHaveBeenSaved');
          // Closes directly and not through close(), which takes the form's unsaved changes into
          // account.
          this.dialogRef.close();
        },
        // The dialog and the entered values stay, and null lets the member save again.
        error: () => this.progress.set(null),
      });
  }

  protected cancelUpload(): void {
    // After unsubscribing neither next nor error is called, so progress has to be reset by hand.
    this.upload?.unsubscribe();
    this.progress.set(null);
  }

  private read(): Observable<Resource> {
    return this.resourcesService.getResourceForEdit(this.listed.folderId, this.listed.id, this.library.groupId());
  }
}
