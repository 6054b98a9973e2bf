import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTestGateway } from '../../../testing/gateway';
import { PostedFilesComponent } from './posted-files.component';

it('saves a web page that poses as a document, and shows how its name ends', () => {
  const saved: string[] = [];
  URL.createObjectURL = () => 'blob:page';
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    saved.push(`${this.href} ${this.download}`);
  });
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const fixture = TestBed.createComponent(PostedFilesComponent);
  const file = { id: 1, name: 'notes\u202efdp.html', originalUrl: 'https://content.test/1' };
  fixture.componentRef.setInput('files', [file]);
  TestBed.tick();

  const card = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  expect(card.textContent).toContain('notesfdp.html');
  card.click();
  TestBed.inject(HttpTestingController).expectOne(file.originalUrl).flush(new Blob());
  expect(saved).toEqual([`blob:page ${file.name}`]);
});
