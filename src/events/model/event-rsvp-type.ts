/** Where members register for an event. */
export enum EventRsvpType {
  Internal = 1,
  /** On another site, at the event's `externalUrl`. */
  External = 2,
  /** In a form that stands in the event's description. */
  EmbeddedInDescription = 3,
}
