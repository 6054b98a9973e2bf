import { Directive, linkedSignal, model } from '@angular/core';

let nextId = 0;

/**
 * A row that opens to more. A `button[znUnfold]` stands in it; what it opens to is an `.unfold-body` with the id given
 * here, and is there only while the row is open.
 */
@Directive({ host: { class: 'unfold' } })
export class UnfoldRowDirective {
  readonly isOpen = model(false);
  /** From then on there is something to load. */
  readonly wasOpened = linkedSignal<boolean, boolean>({
    source: this.isOpen,
    computation: (isOpen, previous) => isOpen || Boolean(previous?.value),
  });
  readonly bodyId = `unfold-${nextId++}`;
}
