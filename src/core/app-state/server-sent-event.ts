export type ServerSentEventName = 'none' | 'messages' | 'notifications' | 'groupVideoChat' | 'fileProcessed' | 'online';

/** What the back end pushes to signed-in members. The form of `data` depends on the name. */
export interface ServerSentEvent {
  name: ServerSentEventName;
  data?: unknown;
}
