import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MobileService } from '../../core/device/mobile.service';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { provideTestGateway, requestTo } from '../../testing/gateway';
import { CsvDownloadComponent } from './csv-download.component';

function press(): HTMLButtonElement {
  const desktop = { provide: MobileService, useValue: { isMobileModeOn: signal(false) } };
  TestBed.configureTestingModule({ providers: [provideTestGateway(), desktop] });
  const fixture = TestBed.createComponent(CsvDownloadComponent);
  fixture.componentRef.setInput('url', '/report/csv');
  TestBed.tick();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  button.click();
  return button;
}

it('asks for one mail, however often it is pressed until that is on its way', () => {
  const button = press();
  button.click();
  requestTo('/report/csv').flush({});
  button.click();
  requestTo('/report/csv');
});

it('says why no mail will come', () => {
  press();
  const tell = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyZnResponseError');
  const refusal = { httpStatusCode: 400, error: { message: 'Not before Monday.' } };
  requestTo('/report/csv').flush(refusal, { status: 400, statusText: 'Bad Request' });
  expect(tell).toHaveBeenCalledWith([expect.objectContaining({ message: 'Not before Monday.' })]);
});
