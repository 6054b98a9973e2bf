import { TestBed } from '@angular/core/testing';
import { provideRouter, withRouterConfig } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { answer, provideTestGateway } from '../testing/gateway';
import { PhotosAlbumsComponent } from './photos-albums.component';
import { albumFeature } from './store/album-state';
import { AlbumsEffects } from './store/album.effects';
import { photoFeature } from './store/photo-state';

describe('the albums and photos', () => {
  let harness: RouterTestingHarness;
  const element = () => harness.routeNativeElement!;

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter(
          [{ path: 'groups/:id/photos-albums', component: PhotosAlbumsComponent }],
          withRouterConfig({ onSameUrlNavigation: 'reload' }),
        ),
        provideStore(),
        provideState(albumFeature),
        provideState(photoFeature),
        provideEffects(AlbumsEffects),
      ],
    });
    harness = await RouterTestingHarness.create();
  });

  it('begin with the photos only where this very group has no albums', async () => {
    const openTab = () => {
      TestBed.tick();
      return element().querySelector('[aria-current]')!.getAttribute('href')!.split('=')[1];
    };
    await harness.navigateByUrl('/groups/8/photos-albums');
    expect(openTab()).toBe('albums');
    answer('/groups/8/albums/display-filters', []);
    expect(openTab()).toBe('photos');
    await harness.navigateByUrl('/groups/5/photos-albums');
    expect(openTab()).toBe('albums');
  });

  it('begin anew when the menu leads to them again, but not at a press on the open tab', async () => {
    const part = () => element().querySelector('board-filter [aria-pressed=true]')!.textContent.trim();
    await harness.navigateByUrl('/groups/5/photos-albums');
    answer('/groups/5/albums/display-filters', [1, 2]);
    await harness.fixture.whenStable();
    element().querySelector<HTMLElement>('board-filter [aria-pressed=false]')!.click();
    await harness.navigateByUrl('/groups/5/photos-albums?tab=albums');
    expect(part()).toBe('yourAlbums');
    await harness.navigateByUrl('/groups/5/photos-albums');
    expect(part()).toBe('all');
  });
});
