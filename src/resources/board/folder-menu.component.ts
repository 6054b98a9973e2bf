/*
 * Offers two entries for a folder and carries out the one chosen. Editing only changes the
 * address. Deleting asks first, then calls the server, and only after its success tells the
 * member, the store and the parent, in that order.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { NoticesService } from '../../core/feedback/notices.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { LanguageService } from '../../core/translations/language.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { EditDeleteMenuBuilder } from '../../shared/menus/edit-delete-menu-builder';
import { ItemMenuComponent } from '../../shared/menus/item-menu.component';
import type { Folder } from '../model/resource';
import { FoldersService } from '../services/folders.service';
import { injectLibrary } from '../services/library';
import { ResourcesActions } from '../store/resources.actions';

/** Edits or deletes a folder. */
@Component({
  selector: 'folder-menu',
  imports: [ItemMenuComponent],
  template: `<zn-item-menu [menuGroups]="menuGroups()" (menuItemClick)="choose($event)" />`,
  host: { '[id]': "'folder-menu_' + folder().id" },
})
export class FolderMenuComponent {
  private readonly foldersService = inject(FoldersService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly library = injectLibrary();
  private readonly ask = injectAsk();

  readonly folder = input.required<Folder>();
  /**
   * Emits after the server has confirmed the deletion, so neither a refusal in the dialog nor a
   * failed request reaches the parent.
   */
  readonly deleted = output();

  protected readonly menuGroups = computed(() =>
    EditDeleteMenuBuilder.buildEditDeleteMenu(
      this.languageService.translate('edit'),
      this.languageService.translate('delete'),
    ),
  );

  protected choose(key: string): void {
    // Whatever is not 'edit' ends in the deletion, so a third menu entry needs a branch of its own
    // here.
    if (key === 'edit') {
      void this.router.navigateByUrl(`${this.library.address()}/${this.folder().id}/edit`);
    } else {
      void this.delete();
    }
  }

  private async delete(): Promise<void> {
    // Taken before the dialog opens, because the `folder` input may change while the answer is
    // awaited. The folder asked about is the one deleted.
    const folderId = this.folder().id;
    const isApproved = await this.ask({
      dialogContentKey: 'areYouSureYouWouldLikeToDeleteThisFolder',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isApproved) {
      this.foldersService.deleteFolder(folderId, this.library.groupId()).subscribe({
        next: () => {
          this.notices.tell('folderDeletedSuccessfully');
          // ResourcesComponent listens for this action too and has its label filter fetch the
          // labels anew.
          this.store.dispatch(ResourcesActions.deleteFolderSuccessfully({ folderId }));
          this.deleted.emit();
        },
        error: failureIsTold,
      });
    }
  }
}
