import { Directive } from '@angular/core';

/**
 * A press on an offered option leaves the focus in the field: left with a half-typed text, the field would complain, and
 * its error would move the list away from under the mouse.
 */
@Directive({ selector: 'mat-option', host: { '(mousedown)': '$event.preventDefault()' } })
export class OfferPressDirective {}
