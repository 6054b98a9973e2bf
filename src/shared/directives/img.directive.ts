import { Directive } from '@angular/core';

/** Pictures load when they come near the window. */
@Directive({ selector: 'img:not([ngSrc]):not([loading])', host: { loading: 'lazy' } })
export class ImgDirective {}
