export interface VirtualChatOverview {
  numberOfChats: number;
  totalMinutes: number;
}

export interface VirtualChatDay extends VirtualChatOverview {
  /** The day stands at the beginning. */
  date: string;
}
