import { Service } from '@angular/core';
import { Subject, type Observable } from 'rxjs';

/** Texts (as translation keys) and looks of the question; what is missing takes the dialog's own. */
export interface ConfirmRequest {
  deactivationTitle?: string;
  deactivationMessage?: string;
  deactivationCancel?: string;
  deactivationDiscard?: string;
  deactivationIcon?: string;
  deactivationComponentWidth?: string;
}

/** Asks the member, through the root dialog, whether unsaved changes may be lost. */
@Service()
export class ZnConfirmService {
  private readonly requests = new Subject<ConfirmRequest | null>();
  private readonly responses = new Subject<boolean>();

  notifyConfirmRequest(request: ConfirmRequest | null = null): void {
    this.requests.next(request);
  }

  getConfirmRequest(): Observable<ConfirmRequest | null> {
    return this.requests.asObservable();
  }

  /** True when the changes may be discarded. */
  notifyConfirmResponse(answer: boolean): void {
    this.responses.next(answer);
  }

  getConfirmResponse(): Observable<boolean> {
    return this.responses.asObservable();
  }
}
