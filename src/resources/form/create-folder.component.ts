/*
 * Serves as the page for making a folder and for changing one; the folderId in the route decides
 * which, with 0 for a new one. A stored folder is read before its form appears, while a new one
 * gets its form at once. Saving sends an existing folder through SharedForm and a new one straight
 * to createFolder. Both then share one ending, which tells the store, marks the form as unchanged,
 * logs, and leads on to the next page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { finalize, type Observable, of } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { namePage } from '../../core/navigation/page-name';
import { SharedForm } from '../../core/saving/shared-form';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import type { Folder } from '../model/resource';
import { FoldersService } from '../services/folders.service';
import { injectLibrary } from '../services/library';
import { ResourcesActions } from '../store/resources.actions';
import { changedFields } from './changed-fields';
import { createFolderForm, folderBody } from './folder-form';
import { FolderFormComponent } from './folder-form.component';

/** Makes a folder, or changes the one in the address. */
@Component({
  selector: 'create-folder',
  imports: [AwaitedComponent, FolderFormComponent, MatIcon, PageHeadComponent, RouterLink, TranslatePipe],
  template: `
    <zn-page-head
      [heading]="(folderId ? 'editFolder' : 'newFolder') | translate"
      [line]="(folderId ? 'Resources_Description' : 'Resources_AddFiles') | translate"
    >
      <a class="way-back" [routerLink]="library.address()">
        <mat-icon class="i small flip">arrow_back</mat-icon>{{ 'backToAllResources' | translate }}
      </a>
    </zn-page-head>
    @if (form(); as form) {
      <folder-form [group]="form" [isNew]="!folderId" [isSaving]="isSaving()" (save)="save()" />
    } @else {
      <zn-awaited class="card" [of]="folder" />
    }
  `,
  host: { class: 'stack narrow' },
})
export class CreateFolderComponent {
  private readonly foldersService = inject(FoldersService);
  private readonly notices = inject(NoticesService);
  private readonly store = inject(Store);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();

  protected readonly library = injectLibrary();
  /** 0 for a new one. */
  protected readonly folderId = Number(inject(ActivatedRoute).snapshot.paramMap.get('folderId'));
  /**
   * Without a folderId in the address Number(null) gives 0, and null is delivered without a
   * request.
   */
  protected readonly folder = rxResource({
    stream: () => (this.folderId ? this.read() : of(null)),
  });
  /**
   * A stored folder has to arrive first. For a new one the form does not wait, and
   * createFolderForm takes undefined and null alike as no folder.
   */
  protected readonly form = computed(() =>
    this.folder.hasValue() || !this.folderId ? createFolderForm(this.folder.value()) : null,
  );
  protected readonly isSaving = signal(false);
  /**
   * Used for stored folders only. It has to stand below form, which it passes on.
   */
  private readonly shared = new SharedForm(this.form, () => this.read(), createFolderForm);

  constructor() {
    namePage(() => (this.folder.hasValue() ? this.folder.value()?.name : null));
    // Asked through a function, so the answer follows the form of the moment; with no form there
    // is nothing to protect.
    protectChanges(() => Boolean(this.form()?.dirty));
  }

  protected save(): void {
    const form = this.form()!;
    // Has to come before the request, because markAsPristine below clears the flags this is read
    // from. With name and labels changed it gives "name;labels;".
    const keywords = changedFields(form);
    // Read once, so the request uses the group in which the member pressed save.
    const groupId = this.library.groupId();
    // The two requests answer differently: what createFolder returns is used below as the number
    // of the new folder.
    const request$ = this.folderId
      ? this.shared.save((values, folder) =>
          this.foldersService.updateFolder(this.folderId, folderBody(values, folder), groupId),
        )
      : this.foldersService.createFolder(folderBody(form.getRawValue()), groupId);
    this.isSaving.set(true);
    // finalize runs after success and after failure, so the form is freed in both cases.
    request$.pipe(finalize(() => this.isSaving.set(false))).subscribe({
      next: (answer) => {
        this.store.dispatch(ResourcesActions.saveFolderSuccessfully());
        // Comes before leading on, as the guard set up in the constructor would otherwise still
        // see unsaved changes.
        form.markAsPristine();
        if (this.folderId) {
          this.library.log('resources_edit_folder', { keywords, target: String(this.folderId) });
          this.notices.tell('folderUpdatedSuccessfully');
        } else {
          this.library.log('resources_create_folder', { target: String(answer) });
        }
        // Leads on only while hasGoneOn() is false, so a late answer does not move a member who is
        // already elsewhere.
        if (!this.hasGoneOn()) {
          const address = this.library.address();
          // An edited folder leads back to the library; a new one with the answer 42 leads to the
          // library's address followed by /42.
          void this.leadOn(this.folderId ? address : `${address}/${answer as number}`);
        }
      },
      error: failureIsTold,
    });
  }

  /**
   * Serves the first load as well as SharedForm, so both get the folder from the same request.
   */
  private read(): Observable<Folder> {
    return this.foldersService.getFolderForEdit(this.folderId, this.library.groupId());
  }
}
