import { DestroyRef, DOCUMENT, inject } from '@angular/core';
import { UnsavedChangesService } from '../navigation/unsaved-changes.service';

/** Lets the browser ask, in its own words, before the window is closed or loaded anew. */
export function askBeforeClosing(hasChanges: () => boolean): void {
  const window = inject(DOCUMENT).defaultView;
  const unsavedChanges = inject(UnsavedChangesService);
  const endWatch = unsavedChanges.watch(hasChanges);
  const ask = (event: BeforeUnloadEvent) => {
    if (unsavedChanges.exist()) {
      event.preventDefault();
    }
  };
  window?.addEventListener('beforeunload', ask);
  inject(DestroyRef).onDestroy(() => {
    window?.removeEventListener('beforeunload', ask);
    endWatch();
  });
}
