/*
 * Chooses between reading the stored settings and checking a code that the CRM's sign-in page sent
 * along, depending on the route that opened the component. The link resource runs that choice, and
 * the views take the connection state from the settings signal of the CRM service. A returning
 * code is sent on at once if the visit began in this tab, otherwise only after the administrator
 * agrees. Afterwards the address with the code is replaced, unless the CRM refused.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router } from '@angular/router';
import { catchError, defer, type Observable, of, switchMap, tap } from 'rxjs';
import { CrmType } from '../../../core/crm/crm-type';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { CrmService } from '../crm.service';
import { CrmProviderStatus, isConnected, type PlatformCrmSettings } from '../model/crm-settings';
import { getProviderStatusOptionView } from '../provider-status';
import { BbcrmConnectedConnectionComponent } from './bbcrm/bbcrm-connected-connection.component';
import { BbcrmDisconnectedConnectionComponent } from './bbcrm/bbcrm-disconnected-connection.component';
import { CrmAuthorizationService } from './crm-authorization.service';
import { NxtConnectedConnectionComponent } from './nxt/nxt-connected-connection.component';
import { NxtDisconnectedConnectionComponent } from './nxt/nxt-disconnected-connection.component';
import { SalesforceConnectedConnectionComponent } from './salesforce/salesforce-connected-connection.component';
import { SalesforceDisconnectedConnectionComponent } from './salesforce/salesforce-disconnected-connection.component';

/** Connects the platform to its CRM and ends the connection. The CRM's own sign-in page leads back here with a code. */
@Component({
  selector: 'connection',
  imports: [
    AwaitedComponent,
    BbcrmConnectedConnectionComponent,
    BbcrmDisconnectedConnectionComponent,
    MatIcon,
    NxtConnectedConnectionComponent,
    NxtDisconnectedConnectionComponent,
    SalesforceConnectedConnectionComponent,
    SalesforceDisconnectedConnectionComponent,
    TranslatePipe,
  ],
  templateUrl: './connection.component.html',
  host: { class: 'stack narrow' },
})
export class ConnectionComponent {
  private readonly crmService = inject(CrmService);
  private readonly znCrmService = inject(ZnCrmService);
  private readonly crmAuthorizationService = inject(CrmAuthorizationService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly ask = injectAsk();
  /**
   * The route hands out its current query on subscription, which requireSync relies on; the signal
   * thus never starts as undefined.
   */
  private readonly query = toSignal(this.route.queryParamMap, { requireSync: true });

  protected readonly CrmType = CrmType;
  protected readonly crmTitle = this.znCrmService.crmTitle;
  /**
   * Falls back to None while the type of the platform is not known. isBackFromCrm reads it once at
   * creation, so the type should be set before this component is made.
   */
  protected readonly crmType = computed(() => this.znCrmService.platformCrmType()?.crmType ?? CrmType.None);
  /** BBCRM has no sign-in page of its own. */
  private readonly isBackFromCrm =
    this.route.snapshot.routeConfig?.path === 'verify-callback' && this.crmType() !== CrmType.BBCRM;

  /**
   * Runs again when the code or the state in the query changes, and on reload. Outside the
   * callback route the code is taken as null, even if the address has one, so the settings are
   * simply read.
   */
  protected readonly link = rxResource({
    params: () => ({ code: this.isBackFromCrm ? this.query().get('code') : null, state: this.query().get('state') }),
    stream: ({ params: { code, state } }) => {
      // Has to come before the code is sent, and is called even if the CRM returned no code:
      // endVisit also removes the remembered visit, so the same visit cannot vouch for a second
      // return.
      const isExpected = this.isBackFromCrm && this.crmAuthorizationService.endVisit(state);
      return (code ? this.verify(code, isExpected) : this.crmService.getPlatformCrmSettings()).pipe(
        tap((settings) => this.leaveCode(settings)),
      );
    },
  });
  /**
   * Reads the signal of the service, not the value of the link, so a save made by one of the child
   * views counts too.
   */
  protected readonly isConnected = computed(() => isConnected(this.crmService.platformSettings().status));
  /** The CRM has just been asked, and did not agree. */
  protected readonly isRefused = computed(
    () => this.isBackFromCrm && Boolean(this.link.value() && this.query().get('code')),
  );
  /**
   * Undefined both without a status and for 'Unauthorized', so those two have no status view.
   */
  protected readonly status = computed(() => {
    const { status } = this.crmService.platformSettings();
    return status && status !== 'Unauthorized'
      ? getProviderStatusOptionView(CrmProviderStatus[status], this.crmType())
      : undefined;
  });

  protected async onDisconnect(): Promise<void> {
    const isSure = await this.ask({
      dialogTitleKey: 'crmDisconnectQuestion',
      dialogContentKey: 'crmDisconnectExplanation',
      approveButtonTextKey: 'disconnect',
      isWarning: true,
    });
    // Covers a dialog closed without an answer as well as a plain no.
    if (!isSure) {
      return;
    }
    this.loadingService.start();
    this.crmService.disconnectFromCrm().subscribe({
      next: (settings) => {
        this.loadingService.stop();
        // The notice needs a status that says the link has ended. An answer of 'Unauthorized' is
        // told, while 'Connected' or an answer without a status stays silent.
        if (settings?.status && !isConnected(settings.status)) {
          this.notices.tell('CrmSuccessfullyDisconnected');
        }
        // Reads the link anew whatever the answer was, so the page shows the state the back end
        // reports.
        this.link.reload();
      },
      error: () => this.loadingService.stop(),
    });
  }

  /** Answers nothing when the code led nowhere. */
  private verify(code: string, isExpected: boolean): Observable<PlatformCrmSettings | null> {
    // An expected visit short-circuits the question. Thanks to defer the dialog opens on
    // subscription, and a no ends in null without the code being sent.
    return defer(async () => isExpected || (await this.isWanted())).pipe(
      switchMap((isWanted) => (isWanted ? this.crmService.postVerifyCallbackSuccess(code) : of(null))),
      // The gateway has told why.
      catchError(() => of(null)),
    );
  }

  /**
   * May resolve to undefined, which verify treats like a no.
   */
  private isWanted(): Promise<boolean | undefined> {
    return this.ask({
      dialogTitleKey: 'crmUnexpectedConnection',
      dialogContentKey: 'crmUnexpectedConnectionExplanation',
      approveButtonTextKey: 'connect',
      isWarning: true,
    });
  }

  /** A code serves once. Only a refusal is told here, beside the way to a new try. */
  private leaveCode(settings: PlatformCrmSettings | null): void {
    // Null, from a declined question or a failed check, leaves the page just as a connection does.
    // An answer that is not connected stays, so that isRefused can still see the code in the
    // address. replaceUrl keeps the used code out of the browser history.
    if (this.isBackFromCrm && (!settings || isConnected(settings.status))) {
      void this.router.navigateByUrl('/admin/crm/settings/connection', { replaceUrl: true });
    }
  }
}
