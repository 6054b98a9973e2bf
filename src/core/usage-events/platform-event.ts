/** The member side and the administrator side of the client. */
export type EventChannel = 'userend' | 'adminend';

export interface EventFields {
  status?: string | number | boolean | null;
  group_id?: string | number | null | undefined;
  [field: string]: unknown;
}

/** What the platform's analytics get to know of a page view or an action. */
export interface PlatformEvent {
  end: EventChannel;
  event_name: string;
  extra_fields: EventFields;
  platform_id: number | undefined;
  user_id: number | null;
}
