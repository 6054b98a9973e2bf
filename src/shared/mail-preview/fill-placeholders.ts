/*
 * Must be called in an injection context, but the function it returns can be used anywhere.
 * Missing text counts as empty.
 */
import { inject } from '@angular/core';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { StringHelper } from '../../core/helpers/string-helper';
import { UsersService } from '../../core/member/users.service';

/** Fills the placeholders of an e-mail as if the viewer had received it. */
export function injectFillPlaceholders(): (text?: string | null) => string {
  const znApiService = inject(ZnApiService);
  // Keeps the signal, not the user, so each call fills in whoever is current at that moment.
  const { currentUser } = inject(UsersService);
  return (text) =>
    StringHelper.replaceAll(text ?? '', [
      { replace: '#SiteName#', with: znApiService.websiteName },
      { replace: '#FirstName#', with: currentUser()?.firstName },
      { replace: '#HorizontalName#', with: znApiService.schoolName },
    ]);
}
