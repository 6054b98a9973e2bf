import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { AlbumActions } from '../store/album.actions';

/** What the menu of an album does, on the board and on the album's own page. */
@Service()
export class AlbumCommandsService {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly eventLogService = inject(EventLogService);
  private readonly ask = injectAsk();

  /** `key` is that of the menu. `isInGroups`: it disappears there too. `library` is the address of the board. */
  async run(key: string, id: number, library: string, isInGroups: boolean): Promise<void> {
    const target = String(id);
    switch (key) {
      case 'edit':
        this.eventLogService.log('userend', 'photos_album_edit', { target });
        await this.router.navigate([library, 'albums', 'edit', id]);
        break;
      case 'remove_from_group':
        this.eventLogService.log('userend', 'photos_album_remove_from_group', { target });
        this.store.dispatch(AlbumActions.removeAlbumFromGroup({ id }));
        break;
      case 'delete':
        if (await this.isSure(isInGroups)) {
          this.eventLogService.log('userend', 'photos_album_delete', { target });
          this.store.dispatch(AlbumActions.deleteAlbum({ id }));
        }
    }
  }

  private isSure(isInGroups: boolean): Promise<boolean | undefined> {
    return this.ask({
      dialogContentKey: isInGroups ? 'deleteAlbumFromEntirePlatform' : 'areYouSureYouWantToDeleteThisAlbum',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
  }
}
