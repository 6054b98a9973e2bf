/*
 * Wraps the requests with which an administrator reads and changes the business directory and
 * moves its category list as a file. Nothing is subscribed to or remembered here: the components
 * subscribe, hold the state and deal with failures. The option objects passed along differ from
 * call to call, so they cannot be swapped freely when a method is copied.
 */
import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { askedFor, emptyRefuses, falseIsAnAnswer } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { BusinessSettings } from '../model/business-settings';

/** The settings of the business directory, and the list of its categories as a file. */
@Service()
export class AdminBusinessDirectoryService {
  private readonly znApiService = inject(ZnApiService);

  getBusinessDirectorySettings(): Observable<BusinessSettings> {
    return this.znApiService.get('/businesses/settings');
  }

  /** Without a link the stored one is removed. */
  updatePaymentLink(link: string | null): Observable<unknown> {
    // Encoding keeps a link in one piece: of one that ends in ?a=1&b=2, the part after the & would
    // otherwise be read as a parameter of this request.
    const query = link ? `?paymentLink=${encodeURIComponent(link)}` : '';
    return this.znApiService.get(`/businesses/admin/payment-settings/update-link${query}`, {
      ...askedFor,
      ...emptyRefuses,
    });
  }

  updatePremiumOption(isOn: boolean): Observable<boolean> {
    return this.znApiService.put('/businesses/admin/payment-settings/update-premium-option', isOn, emptyRefuses);
  }

  updateAdminApprovalOption(isOn: boolean): Observable<unknown> {
    return this.znApiService.put('/businesses/admin/approval-settings', isOn, falseIsAnAnswer);
  }

  toggleSortOptionsAlphabetically(isOn: boolean): Observable<boolean> {
    // The new position travels in the path, as /true or /false, and the body stays an empty
    // object.
    return this.znApiService.post(`/businesses/admin/categories/alphabetical/${isOn}`, {}, emptyRefuses);
  }

  downloadTemplate(): Observable<Blob> {
    return this.znApiService.downloadFile('/businesses/admin/categories/template');
  }

  downloadCategories(): Observable<Blob> {
    return this.znApiService.downloadFile('/businesses/admin/categories/file');
  }

  /** Replaces the list, or adds to it. */
  uploadCategories(replace: boolean, file: File): Observable<unknown> {
    // The path ends in true to replace the list and in false to add to it.
    return this.znApiService.uploadFile(`/businesses/admin/categories/file/${replace}`, file);
  }
}
