import { TestBed } from '@angular/core/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { appStateFeature } from '../../../core/app-state/app-state';
import { AppActions } from '../../../core/app-state/app.actions';
import { provideTestGateway } from '../../../testing/gateway';
import { AttachmentFileType, FileProcessingStatus } from '../../model/feed-enums';
import { PostedImagesComponent } from './posted-images.component';

describe('the pictures and videos of a post', () => {
  it('show once every video is ready, also to whoever scrolls back to the post', async () => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideStore(), provideState(appStateFeature)],
    });
    const file = { fileType: AttachmentFileType.Video, originalUrl: '', thumbUrl: '' };
    const images = [5, 6].map((fileId) => ({
      id: fileId,
      image: { ...file, fileId, status: FileProcessingStatus.Run },
    }));
    const show = () => {
      const fixture = TestBed.createComponent(PostedImagesComponent);
      fixture.componentRef.setInput('images', images);
      return async () => {
        await fixture.whenStable();
        return (fixture.nativeElement as HTMLElement).querySelectorAll('button').length;
      };
    };
    const finish = (fileId: number) =>
      TestBed.inject(Store).dispatch(AppActions.serverSentEvent({ event: { name: 'fileProcessed', data: fileId } }));
    const tiles = show();
    finish(5);
    expect(await tiles()).toBe(0);
    finish(6);
    expect([await tiles(), await show()()]).toEqual([2, 2]);
  });
});
