/*
 * Shows a translated snack bar with one button, and records in local storage that the instruction
 * was read once that button is pressed.
 */
import type { Injector } from '@angular/core';
import { openSnackBar } from '../feedback/open-snack-bar';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { LanguageService } from '../translations/language.service';

/** Tells how to install the client through the browser's share menu, until somebody has read it. */
export async function tellHowToInstall(injector: Injector): Promise<void> {
  const storage = injector.get(ZnLocalStorageService);
  const languageService = injector.get(LanguageService);
  if (storage.get(LocalStorageKey.installInstructionRead) === null) {
    const text = languageService.translate('PwaInstallInstruction');
    const notice = await openSnackBar(injector, text, languageService.translate('ok'), {});
    // A notice that goes away in another manner stores nothing, so a later call shows it again.
    notice?.onAction().subscribe(() => storage.set(LocalStorageKey.installInstructionRead, 'true'));
  }
}
