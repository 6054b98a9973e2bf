/** Invites another member to a meeting; the invitation is a calendar file. */
export interface MeetingInvitationRequest {
  icsDto: {
    title: string;
    /** May hold markup. */
    description: string;
    /** In UTC, as calendar files write it: "20240501T130000Z". */
    startDate: string;
    endDate: string;
    location: string | null;
    attendeeEmailAddress: string;
  };
  meetingType: number;
  attendeeUserId: number;
}
