import { inject, Service, signal } from '@angular/core';
import { takeUntil, timer, type Subscription } from 'rxjs';
import { ScriptLoader } from '../browser/script-loader';
import { MobileService } from '../device/mobile.service';
import { AppConstants } from '../environment/app-constants';
import { quietly } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { orElse } from '../helpers/or-else';
import { MemberScope } from '../member/member-scope';

interface WidgetSettings {
  /** Signs the member in to the help desk. */
  authToken?: string;
  color?: string;
  culture?: string;
}

/** What the vendor's widget reads from the page, and the function it takes commands by. */
interface WidgetGlobals {
  zESettings?: {
    webWidget: {
      authenticate: { jwtFn: (signIn: (token: string) => void) => void };
      color?: { theme: string };
    };
  };
  zendeskToken?: string;
  zE?: (command: string | (() => void), ...details: unknown[]) => void;
}

const page = globalThis as WidgetGlobals;
const RENEWAL_PERIOD = 90 * 60 * 1000;

/** The help desk's widget, on wide screens: loads it once and keeps the member signed in to it. */
@Service()
export class ZendeskService {
  private readonly znApiService = inject(ZnApiService);
  private readonly mobileService = inject(MobileService);
  private readonly memberScope = inject(MemberScope);
  private readonly scriptLoader = inject(ScriptLoader);
  private isInitialized = false;
  private shouldLogout = false;
  private culture?: string;
  private renewal?: Subscription;

  /** The widget is on the page and takes commands. */
  readonly isLoaded = signal(false);
  readonly isUserLoggedIn = signal(false);
  /** The platform's colour for the widget. */
  readonly color = signal<string | undefined>(undefined);

  constructor() {
    this.memberScope.ended$.subscribe(() => {
      if (this.isUserLoggedIn()) {
        this.logout();
      }
    });
  }

  setupWidget(isUserLoggedIn: boolean): void {
    if (!this.mobileService.isMobileModeOn()) {
      this.isUserLoggedIn.set(isUserLoggedIn);
      this.loadSettings();
    }
  }

  /** Told at every navigation. Does nothing until the widget has been set up. */
  setUserLoggedInStatus(isUserLoggedIn: boolean): void {
    if (!this.isInitialized || this.mobileService.isMobileModeOn() || isUserLoggedIn === this.isUserLoggedIn()) {
      return;
    }
    if (isUserLoggedIn) {
      this.isUserLoggedIn.set(true);
      this.loadSettings();
    } else {
      this.logout();
    }
  }

  logout(): void {
    this.isUserLoggedIn.set(false);
    page.zendeskToken = undefined;
    // Until the first settings are there, the widget itself is still to come.
    if (this.isInitialized) {
      this.renewal?.unsubscribe();
    }
    this.shouldLogout = !this.isLoaded();
    this.send('webWidget', 'logout');
  }

  /** Hands a command to the vendor's widget; before it is loaded there is nobody to take it. */
  send(command: string, ...details: unknown[]): void {
    if (this.isLoaded()) {
      page.zE?.(command, ...details);
    }
  }

  private loadSettings(): void {
    this.renewal?.unsubscribe();
    this.renewal = this.znApiService
      .get<WidgetSettings | null>('/widgets/zendesk', quietly)
      .pipe(
        // An answer that comes after its member has left is nobody's.
        takeUntil(this.memberScope.ended$),
        orElse(null),
      )
      .subscribe((settings) => {
        this.applySettings(settings ?? {});
        this.renewal = timer(RENEWAL_PERIOD).subscribe(() => this.loadSettings());
        if (!this.isInitialized) {
          this.isInitialized = true;
          this.addWidget();
        }
      });
  }

  private applySettings({ authToken, color, culture }: WidgetSettings): void {
    page.zendeskToken = authToken ?? page.zendeskToken;
    this.color.update((current) => color || current);
    page.zESettings = {
      webWidget: {
        authenticate: { jwtFn: (signIn) => page.zendeskToken && signIn(page.zendeskToken) },
        ...(color && { color: { theme: color } }),
      },
    };
    this.culture = culture;
    this.applyCulture();
  }

  private addWidget(): void {
    this.scriptLoader.load(AppConstants.zendeskWidgetUrl, { id: 'ze-snippet' }).then(
      () =>
        page.zE?.(() => {
          this.isLoaded.set(true);
          if (this.shouldLogout) {
            this.logout();
          }
          this.applyCulture();
        }),
      (error: unknown) => console.warn('The help desk is not available.', error),
    );
  }

  private applyCulture(): void {
    if (this.culture) {
      this.send('webWidget', 'setLocale', this.culture);
    }
  }
}
