import { linkedSignal, type WritableSignal } from '@angular/core';

/** The text of a field: the stored one, until somebody types another. That stays, whatever is stored meanwhile. */
export const typedText = (stored: () => string): WritableSignal<string> =>
  linkedSignal<string, string>({
    source: stored,
    computation: (text, previous) => (previous && previous.value !== previous.source ? previous.value : text),
  });
