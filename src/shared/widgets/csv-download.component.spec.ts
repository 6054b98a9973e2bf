import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MobileService } from '../../core/device/mobile.service';
import { provideTestGateway, requestTo } from '../../testing/gateway';
import { CsvDownloadComponent } from './csv-download.component';

it('asks for one mail, however often it is pressed until that is on its way', () => {
  const desktop = { provide: MobileService, useValue: { isMobileModeOn: signal(false) } };
  TestBed.configureTestingModule({ providers: [provideTestGateway(), desktop] });
  const fixture = TestBed.createComponent(CsvDownloadComponent);
  fixture.componentRef.setInput('url', '/report/csv');
  TestBed.tick();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  button.click();
  button.click();
  requestTo('/report/csv').flush({});
  button.click();
  requestTo('/report/csv');
});
