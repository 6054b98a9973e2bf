import { Directive } from '@angular/core';

/** Slides a row into its list and out of it. */
@Directive({
  selector: '[listItemAnimation]',
  host: { 'animate.enter': 'list-item-enter', 'animate.leave': 'list-item-leave' },
})
export class ListItemAnimationDirective {}
