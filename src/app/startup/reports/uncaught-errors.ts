import { Service } from '@angular/core';
import { Subject } from 'rxjs';

/** Every error that nobody caught. */
@Service()
export class UncaughtErrors extends Subject<unknown> {}
