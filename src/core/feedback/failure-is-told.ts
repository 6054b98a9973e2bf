/**
 * For requests whose failure changes nothing here: the gateway has told the member, who can do it again.
 *
 *     request$.subscribe({ next: (answer) => this.show(answer), error: failureIsTold });
 */
export const failureIsTold = (): void => undefined;
