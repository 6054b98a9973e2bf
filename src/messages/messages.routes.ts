import type { Routes, UrlMatchResult, UrlSegment } from '@angular/router';
import { MessagesComponent } from './messages.component';

/** One page for the list, a conversation, a planned meeting with its room, and a new message: none builds it anew. */
function messagesAddress(segments: UrlSegment[]): UrlMatchResult | null {
  const [id, meet, roomId] = segments;
  if (segments.length === 0) {
    return { consumed: [] };
  }
  if (segments.length === 1) {
    return { consumed: segments, posParams: { id: id! } };
  }
  return segments.length === 3 && meet!.path === 'meet'
    ? { consumed: segments, posParams: { id: id!, roomId: roomId! } }
    : null;
}

export const messagesRoutes: Routes = [
  { matcher: messagesAddress, title: 'directMessages', component: MessagesComponent },
];
