import { HttpBackend, HttpXhrBackend } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { provideState, provideStore, Store } from '@ngrx/store';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { photoFeature } from '../store/photo-state';
import { PhotoActions } from '../store/photo.actions';
import { AlbumCreateComponent } from './album-create.component';
import { PhotoPickerComponent } from './photo-picker.component';
import { PhotosCreateComponent } from './photos-create.component';

const fail = (path: string) => {
  requestTo(path).flush(null, { status: 500, statusText: 'Trouble' });
  TestBed.tick();
};
const recordIn = (body: unknown, name: string) => JSON.parse((body as FormData).get(name) as string) as unknown;

describe('what arrives only half', () => {
  let fixture: ComponentFixture<unknown>;
  const page = () => fixture.nativeElement as HTMLElement;
  const publish = () => page().querySelector<HTMLButtonElement>('zn-save-bar button');

  beforeEach(() => {
    URL.createObjectURL = () => 'blob:photo';
    URL.revokeObjectURL = () => undefined;
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        // Uploads take another road, which tells how far they have come.
        { provide: HttpXhrBackend, useExisting: HttpBackend },
        provideRouter([{ path: '**', children: [] }]),
        provideStore(),
        provideState(photoFeature),
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ albumId: '7' }) } } },
      ],
    });
  });

  const open = (component: Type<unknown>) => {
    fixture = TestBed.createComponent(component);
    TestBed.tick();
  };

  it('publishes no album before its groups are known, and asks for them again', async () => {
    open(AlbumCreateComponent);
    const album = {
      id: 7,
      name: 'Regatta',
      description: 'Wet.',
      taggedUsers: [],
      photos: [{ id: 3, taggedUsers: [], photo: { originalUrl: '' }, isAlbumCoverPhoto: true }],
    };
    answer('/albums/for-edit/7?pageNumber=1&perPage=30', album);
    TestBed.tick();
    expect(publish()).toBeNull();

    fail('/albums/7/available-groups');
    await eventually(() => page().querySelector<HTMLButtonElement>('zn-load-failure button')!.click());
    TestBed.tick();
    expect(page().querySelector('zn-load-failure')).toBeNull();
    const groups = [
      { id: 1, name: 'Choir', isSelected: false },
      { id: 5, name: 'Rowing', isSelected: true },
    ];
    answer('/albums/7/available-groups', groups);
    await eventually(() => publish()!.click());
    answer('/albums/7/available-groups', groups);
    answer('/albums/for-edit/7?pageNumber=1&perPage=30', album);
    expect(recordIn(requestTo('/albums/7').request.body, 'albumForPutDto')).toMatchObject({ id: 7, groupIds: [5] });
  });

  it('brings photos that were added, changed and removed after a half-failed upload to their album', () => {
    const files = (...names: string[]) => names.map((name) => new File([name], name, { type: 'image/png' }));
    TestBed.inject(Store).dispatch(PhotoActions.uploadPhotos({ files: files('a', 'b') }));
    open(PhotosCreateComponent);
    publish()!.click();
    answer('/photos', [11, 12]);
    fail('/photo-entity-relations/add-photos-to-albums');

    const text = page().querySelector('textarea')!;
    text.value = 'Changed';
    text.dispatchEvent(new Event('input'));
    page().querySelector<HTMLButtonElement>('#photo-delete-1')!.click();
    fixture.debugElement.query(By.directive(PhotoPickerComponent)).triggerEventHandler('picked', files('c'));
    TestBed.tick();
    publish()!.click();
    expect(answer('/photos/delete/', [12]).request.body).toEqual([12]);
    const [edit] = TestBed.inject(HttpTestingController).match({ method: 'PUT' });
    expect(edit!.request.body).toEqual({ id: 11, text: 'Changed', taggedUserIds: [] });
    edit!.flush({ content: { isSuccess: true, data: true, errors: [] } });
    expect(recordIn(answer('/photos', [13]).request.body, 'PhotoForPostDto')).toHaveLength(1);
    const again = requestTo('/photo-entity-relations/add-photos-to-albums');
    expect(again.request.body).toEqual({ Item1: [11, 13], Item2: [7] });

    // What is deleted is not deleted once more.
    again.flush(null, { status: 500, statusText: 'Trouble' });
    TestBed.tick();
    publish()!.click();
    TestBed.inject(HttpTestingController).expectNone(({ url }) => url.includes('/photos/delete'));
  });
});
