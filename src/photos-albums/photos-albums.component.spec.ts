import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { answer, provideTestGateway } from '../testing/gateway';
import { PhotosAlbumsComponent } from './photos-albums.component';
import { albumFeature } from './store/album-state';
import { AlbumsEffects } from './store/album.effects';
import { photoFeature } from './store/photo-state';

it('begins with the photos only where this very group has no albums', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([{ path: 'groups/:id/photos-albums', component: PhotosAlbumsComponent }]),
      provideStore(),
      provideState(albumFeature),
      provideState(photoFeature),
      provideEffects(AlbumsEffects),
    ],
  });
  const harness = await RouterTestingHarness.create();
  const openTab = () => {
    TestBed.tick();
    return harness.routeNativeElement!.querySelector('[aria-current]')!.getAttribute('href')!.split('=')[1];
  };
  await harness.navigateByUrl('/groups/8/photos-albums');
  expect(openTab()).toBe('albums');
  answer('/groups/8/albums/display-filters', []);
  expect(openTab()).toBe('photos');
  await harness.navigateByUrl('/groups/5/photos-albums');
  expect(openTab()).toBe('albums');
});
