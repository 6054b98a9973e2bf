import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { NoticesService } from '../../core/feedback/notices.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { AlbumsBoardFilter } from '../model/board-filters';
import { albumFeature } from './album-state';
import { AlbumActions } from './album.actions';
import { AlbumsEffects } from './album.effects';

describe('the album board', () => {
  const board = (name: string) => `/albums/board/${name}?pageNumber=1&perPage=20`;
  const start = () => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        provideStore(),
        provideState(albumFeature),
        provideEffects(AlbumsEffects),
        { provide: NoticesService, useValue: { tell: () => undefined } },
      ],
    });
    const store = TestBed.inject(Store);
    const albums = store.selectSignal(albumFeature.selectAlbums);
    const show = (filter: AlbumsBoardFilter) => store.dispatch(AlbumActions.getAlbums({ filter }));
    return { store, show, ids: () => albums().items.map(({ id }) => id) };
  };

  it('shows the part that was asked for last, however late others come', () => {
    const { show, ids } = start();
    show(AlbumsBoardFilter.All);
    const late = requestTo(board('all'));
    show(AlbumsBoardFilter.YourAlbums);
    expect(late.cancelled).toBe(true);
    answer(board('your'), [{ id: 2 }]);
    expect(ids()).toEqual([2]);
  });

  it('goes back to all albums once a part has lost its last one, and keeps what the back end refused to delete', () => {
    const { store, show, ids } = start();
    show(AlbumsBoardFilter.YourAlbums);
    answer(board('your'), [{ id: 2 }]);
    answer('/albums/display-filters', [1, 2]);
    store.dispatch(AlbumActions.deleteAlbum({ id: 2 }));
    requestTo('/albums/2').flush(null, { status: 401, statusText: 'No' });
    expect(ids()).toEqual([2]);
    store.dispatch(AlbumActions.deleteAlbum({ id: 2 }));
    answer('/albums/2', true);
    answer('/albums/display-filters', [1]);
    answer(board('all'), [{ id: 1 }]);
    expect(ids()).toEqual([1]);
  });
});
