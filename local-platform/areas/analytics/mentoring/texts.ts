/*
 * Supplies four labels for mentoring requests and potential mentors, under the same keys in
 * English, Hebrew and French.
 */
import type { Texts } from '../../../server/feature.ts';

export const texts: Texts = {
  english: { 'Potential Mentors': 'Potential mentors', Requests: 'Requests', Approved: 'Approved', Denied: 'Denied' },
  hebrew: { 'Potential Mentors': 'חונכים אפשריים', Requests: 'בקשות', Approved: 'אושרו', Denied: 'נדחו' },
  french: { 'Potential Mentors': 'Mentors possibles', Requests: 'Demandes', Approved: 'Acceptées', Denied: 'Refusées' },
};
