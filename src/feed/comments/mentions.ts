import { StringHelper } from '../../core/helpers/string-helper';
import { fullName } from '../../core/member/full-name';
import type { FeedComment } from '../model/feed-item';

/** A member as the search for mentions offers them. */
export interface MentionedMember {
  id: number;
  value: string;
  imageUrl?: string | null;
}

interface Mention {
  user: MentionedMember;
  /** Position of the "@". */
  startIndex: number;
  length: number;
}

/** What the member is looking for: whatever follows the last "@" that begins a word. */
export function mentionQuery(text: string): string {
  return (!text.endsWith('@') && /(?:^|[ \n])@((?:(?![ \n]@).)*)$/s.exec(text)?.[1]) || '';
}

/** Puts the chosen member in place of what was typed before the caret, and tells where the caret stands then. */
export function withMention(text: string, { value }: MentionedMember, caret = text.length): [string, number] {
  const before = `${text.slice(0, text.lastIndexOf('@', caret - 1))}@${value}`;
  return [before + text.slice(caret), before.length];
}

/** The members that the text still names, of those that were chosen. Where two names fit, the longer one counts. */
export function findMentions(text: string, members: readonly MentionedMember[]): Mention[] {
  const byLength = [...members].sort((a, b) => b.value.length - a.value.length);
  return [...text.matchAll(/@/g)].flatMap(({ index: startIndex }) => {
    const user = byLength.find(({ value }) => value && text.startsWith(value, startIndex + 1));
    return user ? [{ user, startIndex, length: user.value.length + 1 }] : [];
  });
}

/** A typed text as it is kept: mentions are links, and what looks like markup stays readable. */
export function toCommentMarkup(text: string, mentions: readonly Mention[]): string {
  let end = 0;
  const parts = mentions.map(({ user, startIndex, length }) => {
    const before = escapeMarkup(text.slice(end, startIndex));
    end = startIndex + length;
    return `${before}<a href="/user/${user.id}" style="color:black"><b>${escapeMarkup(text.slice(startIndex, end))}</b></a>`;
  });
  return parts.join('') + escapeMarkup(text.slice(end));
}

/** A kept comment as it was typed. */
export function toCommentText(markup: string): string {
  return StringHelper.removeHtmlTag(markup).replace(/&(lt|amp);/g, (_, name) => (name === 'lt' ? '<' : '&'));
}

/** The names by which a comment may mention members. Its links may hold one that a member no longer has. */
export function membersToMention({ text, taggedUsers }: Pick<FeedComment, 'text' | 'taggedUsers'>): MentionedMember[] {
  const links = [...text.matchAll(/<a href="\/user\/(\d+)"[^>]*><b>@(.+?)<\/b><\/a>/gs)];
  const linked = links.map(([, id, name]) => ({ id: Number(id), value: toCommentText(name!) }));
  const tagged = taggedUsers.flatMap((user) => {
    const names = new Set([`${user.firstName} ${user.lastName}`, fullName(user)].map((name) => name.trim()));
    return [...names].filter(Boolean).map((value) => ({ id: user.id, value, imageUrl: user.photoUrl }));
  });
  return [...linked, ...tagged];
}

// Only what a browser would take for markup: the rest stays as it was typed.
function escapeMarkup(text: string): string {
  return text.replace(/&(?=#?\w+;)/g, '&amp;').replace(/<(?=[a-z/!?])/gi, '&lt;');
}
