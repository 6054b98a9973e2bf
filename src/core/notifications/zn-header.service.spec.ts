import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTestGateway } from '../../testing/gateway';
import { ZnHeaderService } from './zn-header.service';

it('asks for the count of notifications at a steady pace, however many events come', () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  vi.useFakeTimers();
  const header = TestBed.inject(ZnHeaderService);
  const http = TestBed.inject(HttpTestingController);
  const asked: number[] = [];
  for (let second = 0; second < 20; second++) {
    if (second < 12) {
      header.getPlatformNotificationsCount();
    }
    vi.advanceTimersByTime(1000);
    asked.push(...http.match(() => true).map(() => second + 1));
  }
  expect(asked).toEqual([1, 5, 10, 13]);
  vi.useRealTimers();
});
