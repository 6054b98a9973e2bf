import { TestBed } from '@angular/core/testing';
import type { PageEvent } from '@angular/material/paginator';
import { Router } from '@angular/router';
import { LanguageService } from '../../core/translations/language.service';
import type { PagesState } from './paging';
import { PaginatorGoToComponent } from './paginator-go-to.component';
import { ScrollTriggerComponent } from './scroll-trigger.component';
import { SearchComponent } from './search.component';
import { eventually } from '../../testing/eventually';

describe('browsing a list', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [{ provide: LanguageService, useValue: { translate: (key: string) => key } }],
    });
    vi.useFakeTimers();
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  const type = (box: HTMLInputElement, text: string) => {
    box.value = text;
    box.dispatchEvent(new Event('input'));
  };

  it('asks for the next page once for each height of the list, and only on the way down', () => {
    const fixture = TestBed.createComponent(ScrollTriggerComponent);
    fixture.detectChanges();
    let listHeight = 2000;
    vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(
      () => ({ bottom: listHeight - scrollY }) as DOMRect,
    );
    let asked = 0;
    fixture.componentInstance.scrolled.subscribe(() => asked++);
    const scrollTo = (top: number) => {
      vi.stubGlobal('scrollY', top);
      window.dispatchEvent(new Event('scroll'));
      vi.advanceTimersByTime(300);
      return asked;
    };

    vi.stubGlobal('innerHeight', 600);
    expect([scrollTo(800), scrollTo(1000), scrollTo(1300), scrollTo(1100)]).toEqual([0, 1, 1, 1]);
    listHeight = 4000;
    expect([scrollTo(1500), scrollTo(2700), scrollTo(2600)]).toEqual([1, 2, 2]);

    fixture.componentRef.setInput('scrollDisabled', true);
    fixture.detectChanges();
    listHeight = 8000;
    expect(scrollTo(7300)).toBe(2);
  });

  it('asks by itself until the pages fill the window, but not while one is on its way or after a failure', () => {
    const fixture = TestBed.createComponent(ScrollTriggerComponent);
    let listHeight = 300;
    vi.stubGlobal('innerHeight', 600);
    vi.spyOn(HTMLElement.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList);
    vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(
      () => ({ bottom: listHeight - scrollY }) as DOMRect,
    );
    let asked = 0;
    fixture.componentInstance.scrolled.subscribe(() => asked++);
    const show = (state: Partial<PagesState>) => {
      fixture.componentRef.setInput('pages', { isLoading: false, hasFailed: false, hasEnded: false, ...state });
      fixture.detectChanges();
      return asked;
    };

    expect([show({}), show({ isLoading: true }), show({}), show({ hasFailed: true })]).toEqual([1, 1, 2, 2]);
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
    listHeight = 2000;
    expect([show({}), show({ hasEnded: true })]).toEqual([3, 3]);
  });

  it('goes to the page that was typed, if there is one', () => {
    const fixture = TestBed.createComponent(PaginatorGoToComponent);
    fixture.componentRef.setInput('length', 101);
    fixture.detectChanges();
    const pages: PageEvent[] = [];
    fixture.componentInstance.page.subscribe((page) => pages.push(page));
    const box = (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>('input[type=number]')!;
    for (const text of ['0', '4', '-1', '', '3']) {
      type(box, text);
      vi.advanceTimersByTime(600);
    }
    expect(pages).toEqual([{ length: 101, pageIndex: 2, pageSize: 50 }]);
  });

  it('searches when typing pauses, and keeps what was typed meanwhile', () => {
    const fixture = TestBed.createComponent(SearchComponent);
    fixture.detectChanges();
    const texts: string[] = [];
    fixture.componentInstance.changeSearch.subscribe((text) => texts.push(text));
    const box = (fixture.nativeElement as HTMLElement).querySelector('input')!;
    const show = (text: string) => {
      fixture.componentRef.setInput('freeText', text);
      fixture.detectChanges();
      return box.value;
    };

    type(box, 'a');
    type(box, 'ab ');
    vi.advanceTimersByTime(300);
    expect(texts).toEqual(['ab ']);
    type(box, 'abc');
    expect(show('ab')).toBe('abc');
    expect(show('')).toBe('');
  });

  it('keeps the search in the address until Escape empties it', async () => {
    vi.useRealTimers();
    const fixture = TestBed.createComponent(SearchComponent);
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/?member=ann&sort=name');
    fixture.componentRef.setInput('addressParameter', 'member');
    fixture.detectChanges();
    const box = (fixture.nativeElement as HTMLElement).querySelector('input')!;
    expect(box.value).toBe('ann');

    const escape = () => {
      const event = new KeyboardEvent('keydown', { key: 'Escape', cancelable: true });
      box.dispatchEvent(event);
      return event.defaultPrevented;
    };
    expect([escape(), escape()]).toEqual([true, false]);
    await eventually(() => expect(router.url).toBe('/?sort=name'));
  });
});
