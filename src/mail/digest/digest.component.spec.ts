import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { DigestComponent } from './digest.component';

it('can be sent only while all that is on show is stored', async () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe = vi.fn();
      unobserve = vi.fn();
      disconnect = vi.fn();
    },
  );
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const fixture = TestBed.createComponent(DigestComponent);
  const page = fixture.nativeElement as HTMLElement;
  const digest = {
    translatedMessageWithTitle: { 1: { title: 'News', bodyTitle: '', content: '' } },
    sectionsEnabled: { latestEvents: true },
    isBeePluginEnabled: true,
  };
  fixture.detectChanges();
  answer('/digests', digest);
  answer('/digests/bee-token', '');
  await fixture.whenStable();
  const canBeSent = () => ![...page.querySelectorAll('button')].at(-1)!.disabled;
  expect(canBeSent()).toBe(true);

  const subject = page.querySelector('input')!;
  for (const [text, isStored] of [
    ['News!', false],
    ['News', true],
  ] as const) {
    subject.value = text;
    subject.dispatchEvent(new Event('input', { bubbles: true }));
    await fixture.whenStable();
    expect(canBeSent()).toBe(isStored);
  }

  page.querySelector<HTMLInputElement>('input[type=checkbox]')!.click();
  await fixture.whenStable();
  expect(canBeSent()).toBe(false);
  answer('/digests', digest);
  await fixture.whenStable();
  const request = requestTo('/digests/sections');
  expect([request.request.body, canBeSent()]).toEqual([{ 2: false }, false]);
  request.flush({ content: { isSuccess: true, data: true, errors: [] } });
  await eventually(() => expect(canBeSent()).toBe(true));
  vi.unstubAllGlobals();
});
