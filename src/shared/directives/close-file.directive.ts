import { Directive } from '@angular/core';

/** Folds a removed attachment away. */
@Directive({ selector: '[closeFile]', host: { 'animate.leave': 'close-file' } })
export class CloseFileDirective {}
