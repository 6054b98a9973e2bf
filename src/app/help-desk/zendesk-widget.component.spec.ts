/*
 * Walks the help desk button through its life in one long test: hidden until the widget has
 * loaded, replaced by the open widget, back after minimising, and resized by scrolling and
 * sign-in. A fake service stands for the help desk; its signals are set by hand and its recorded
 * calls are checked. The steps build on each other, so their order matters.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { ZendeskService } from '../../core/help-desk/zendesk.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../core/translations/language.service';
import { ZendeskWidgetComponent } from './zendesk-widget.component';

describe('ZendeskWidgetComponent', () => {
  // Collects the callbacks that the component registers, so that the test can raise the widget's
  // events itself.
  const handlers: Record<string, (event?: { action: string }) => void> = {};
  const helpDesk = {
    isLoaded: signal(false),
    isUserLoggedIn: signal(true),
    color: signal('#fff'),
    setupWidget: vi.fn(),
    setUserLoggedInStatus: vi.fn(),
    send: vi.fn((command: string, ...[name, handler]: [string, (typeof handlers)[string]]) => {
      // Other commands, such as hide and open, carry no handler and are merely recorded.
      if (command === 'webWidget:on') {
        handlers[name] = handler;
      }
    }),
  };

  it('stands in for the vendor’s own button', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: 'feed', children: [] }]),
        { provide: ZendeskService, useValue: helpDesk },
        { provide: ZnAuthService, useValue: { isTokenExistAndNotExpired: () => 'token' } },
        { provide: LanguageService, useValue: { translate: (key: string) => key, currentTranslation: () => ({}) } },
      ],
    });
    // The stubbed token check returns a string rather than a boolean, which is why the expectation
    // of `true` below also covers the conversion in the component.
    const fixture = TestBed.createComponent(ZendeskWidgetComponent);
    const button = () => (fixture.nativeElement as HTMLElement).querySelector('button')!;
    await fixture.whenStable();
    expect(helpDesk.setupWidget).toHaveBeenCalledWith(true);
    expect(button()).toBeNull();

    helpDesk.isLoaded.set(true);
    await fixture.whenStable();
    // Hiding is the last step of taking the widget over, after both handlers are registered.
    expect(helpDesk.send).toHaveBeenLastCalledWith('webWidget', 'hide');

    button().click();
    await fixture.whenStable();
    expect(helpDesk.send).toHaveBeenLastCalledWith('webWidget', 'open');
    expect(button().classList).toContain('hide');
    // An event with another action must leave the button hidden; without this step, a handler that
    // reacted to any event would pass.
    handlers['userEvent']!({ action: 'Contact Form Shown' });
    await fixture.whenStable();
    expect(button().classList).toContain('hide');
    handlers['userEvent']!({ action: 'Web Widget Minimised' });
    await fixture.whenStable();
    expect(button().classList).not.toContain('hide');

    // With a signed-in user, the first scroll is enough to make the button narrow.
    window.dispatchEvent(new Event('scroll'));
    await fixture.whenStable();
    expect(button().classList).not.toContain('full-width');
    // Signing out widens it again although the page stays scrolled, since either condition
    // suffices for `full-width`.
    helpDesk.isUserLoggedIn.set(false);
    await fixture.whenStable();
    expect(button().classList).toContain('full-width');

    // A finished navigation makes the component report the sign-in state anew. The fake merely
    // records this, so its own signal stays false.
    await TestBed.inject(Router).navigateByUrl('/feed');
    expect(helpDesk.setUserLoggedInStatus).toHaveBeenCalledWith(true);
  });
});
