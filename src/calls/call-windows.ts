import { Service, signal } from '@angular/core';

/** Whether the code of the calls' windows has come. For the root page, which shows them over every other. */
@Service()
export class CallWindows {
  readonly areFetched = signal(false);
}
