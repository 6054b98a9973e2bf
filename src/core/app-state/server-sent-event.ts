/** "missed" is the client's own: events may have been lost, whoever lives by them asks anew. */
export type ServerSentEventName =
  'messages' | 'notifications' | 'groupVideoChat' | 'fileProcessed' | 'online' | 'missed';

/** What the back end pushes to signed-in members. The form of `data` depends on the name. */
export interface ServerSentEvent {
  name: ServerSentEventName;
  data?: unknown;
}
