/*
 * Turns the written stories into posts with pictures, comments and likes, and adds generated ones
 * until the wanted number is reached. The stories are told from the newest back in time. For each
 * one the heading is read and the post stored first, because pictures and comments need its id and
 * date. One Random is passed through all of it, so an extra draw somewhere shifts the choices that
 * come after it.
 */
import { AttachmentFileType, FeedEntityType, FileProcessingStatus } from '../../../src/feed/model/feed-enums.ts';
import { members, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { Random } from '../../community/random.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { scenes } from '../../community/pictures/draw.ts';
import { settings } from '../../server/settings.ts';
import { storeFile } from '../../server/uploads.ts';
import { soundFilm } from '../../outside/video/sound-film.ts';
import { documentOf } from './documents.ts';
import { mention } from './mention.ts';
import { occasion } from './occasions.ts';
import { addComment, addPhoto, addPost, nextId, type Post } from './posts.ts';
import { asides } from './stories/asides.ts';
import { earlier } from './stories/earlier.ts';
import { recent } from './stories/recent.ts';

/**
 * At a scale of 1; a scale of 0.1 gives 15 posts.
 */
const POSTS = 150;
const MINUTE = 60_000;

// The first of them are known by name, and some of those cannot sign in.
const crowd = members().filter(({ id }) => id > 22);
const atWork = crowd.filter(({ jobTitle, company }) => jobTitle && company);
const french = crowd.filter(({ city }) => ['Paris', 'Lyon', 'Geneva', 'Brussels'].includes(city));

/** Fills the feed with the posts of the last months, the same at every start. */
export function tellStories(): void {
  const random = new Random('feed');
  const told = mixed([...split(recent), ...split(earlier)], split(asides));
  const count = Math.round(POSTS * settings.scale);
  // The written stories take the newest places. Past their end, occasion has to supply text in the
  // same notation, because tell reads both alike. With a small scale the last written ones are
  // left out.
  const stories = Array.from({ length: count }, (_, index) => told[index] ?? occasion(random, random.pick(atWork)));
  let created = Date.now() - 23 * MINUTE;
  for (const story of stories) {
    // Only the stored date is moved into the day; created itself goes on back in unshifted steps.
    tell(story, daytime(created), random);
    created -= random.between(90, 1500) * MINUTE;
  }
}

/** People write by day. */
function daytime(moment: number): Date {
  // Hours are in UTC. 03:20 becomes 07:20 of the same day, but not while that is still to come, or
  // the post would lie in the future.
  const hour = new Date(moment).getUTCHours();
  const morning = moment + (7 - hour) * 60 * MINUTE;
  return new Date(hour < 6 && morning < Date.now() ? morning : moment);
}

/**
 * A "# " at the start of any line begins a new post, so a text must not contain one there. The
 * empty piece before the first heading is filtered out.
 */
const split = (text: string): string[] => text.trim().split(/^# /m).filter(Boolean);

/** A short post after each two long ones. */
function mixed(long: string[], short: string[]): string[] {
  // The short ones are taken off the front of the array, so the concat afterwards adds just what
  // is left: five long and three short give L L S L L S L S.
  return long.flatMap((story, index) => (index % 2 && short.length ? [story, short.shift()!] : [story])).concat(short);
}

function tell(story: string, created: Date, random: Random): void {
  // In "4 lake +14 in:5 likes:48" the author is 4, with one named scene, 14 random pictures, group
  // 5 and 48 likes. Details are split at spaces, which is why file names are written with
  // underscores.
  const [heading = '', ...lines] = story.trim().split('\n');
  const [author = '', ...details] = heading.split(' ');
  const value = (name: string): string | undefined =>
    details.find((detail) => detail.startsWith(`${name}:`))?.slice(name.length + 1);
  const numbers = (name: string): number[] => value(name)?.split(',').map(Number) ?? [];
  // The text ends at the first line with ">" in front, so no line of the text itself may start
  // that way. An index of -1 means that there are no comments.
  const firstComment = lines.findIndex((line) => line.startsWith('>'));
  const text = (firstComment < 0 ? lines : lines.slice(0, firstComment)).join('\n').trim();
  const file = value('file')?.replace(/_/g, ' ');
  // Without a group the post is public; within one it needs the word "public". Pinning uses the
  // key 0 and each group: "pin in:5" gives 0 and 5.
  const groupIds = numbers('in');
  const post = addPost({
    id: nextId(),
    authorId: person(author, random).id,
    text: text
      .split('\n\n')
      .map((paragraph) => `<p>${paragraph}</p>`)
      .join(''),
    created,
    taggedIds: numbers('tag'),
    likedIds: likers(Number(value('likes') ?? 0), random),
    files: file ? [documentOf(file)] : [],
    isTagAll: details.includes('tagall'),
    isPublic: groupIds.length === 0 || details.includes('public'),
    groupIds,
    pinned: new Map(details.includes('pin') ? [0, ...groupIds].map((id) => [id, created]) : []),
  });
  addPictures(post, details, random);
  addComments(post, firstComment < 0 ? [] : lines.slice(firstComment), random);
}

function addPictures({ id: postId, authorId, created, groupIds }: Post, details: string[], random: Random): void {
  const named = details.filter((detail) => detail in scenes);
  const others = Number(details.find((detail) => detail.startsWith('+')) ?? 0);
  const chosen = [...named, ...Array.from({ length: others }, () => random.pick(Object.keys(scenes)))];
  const base = { postId, authorId, created, groupId: groupIds[0] ?? 0, albumIds: [], taggedIds: [], text: '' };
  for (const scene of chosen) {
    const id = nextId();
    const address = `${scene}/${id}`;
    addPhoto({
      ...base,
      id,
      likedIds: likers(random.between(0, 6), random),
      fileId: nextId(),
      fileType: AttachmentFileType.Image,
      status: FileProcessingStatus.Success,
      name: `${scene}-${id}.jpg`,
      originalUrl: picture(address),
      thumbUrl: picture(address),
    });
  }
  // This film is marked as ready at once, since it does not go through processVideo.
  if (details.includes('video')) {
    const name = 'panels.mp4';
    addPhoto({
      ...base,
      id: nextId(),
      likedIds: new Set(),
      fileId: nextId(),
      fileType: AttachmentFileType.Video,
      status: FileProcessingStatus.Success,
      name,
      originalUrl: storeFile({ field: '', name, type: 'video/mp4', bytes: soundFilm() }),
      thumbUrl: picture('stage'),
    });
  }
}

/** One ">" hangs under the post, more of them under the comment above. The uppermost comment is the newest. */
function addComments(post: Post, lines: string[], random: Random): void {
  // Index 0 holds the post, 1 the latest comment and 2 the latest reply. The parent is the entry
  // one step up: ">" reads 0, ">>" reads 1.
  const thread = [{ id: post.id, type: FeedEntityType.Post }];
  // Comments have to fit between the post and now. Six comments on a post 23 minutes old come
  // about 3.3 minutes apart, the last after some 20; on older posts the step is at most 95
  // minutes.
  const left = Date.now() - post.created.getTime();
  // The split is made before a single ">" only, so replies stay with their comment. Reversing
  // gives the lowest conversation the earliest dates, while the lines inside it keep their order.
  const conversations = lines
    .join('\n')
    .split(/\n(?=> )/)
    .reverse();
  const inOrder = conversations.flatMap((conversation) => conversation.split('\n')).filter(Boolean);
  inOrder.forEach((line, index) => {
    // A number in braces at the end, such as {21}, is the count of likes; without it a small one
    // is drawn.
    const [, marks = '', author = '', written = '', likes] = /^(>+) (\S+) (.*?)(?: \{(\d+)\})?$/.exec(line) ?? [];
    // Whoever answers an answer writes below the same comment.
    const depth = Math.min(marks.length, 2);
    const parent = thread[depth - 1]!;
    const taggedIds = [...written.matchAll(/@(\d+)/g)].map(([, id]) => Number(id));
    const { id } = addComment({
      id: nextId(),
      parentId: parent.id,
      parentType: parent.type,
      authorId: person(author, random).id,
      text: written.replace(/@(\d+)/g, (_, id: string) => mention(personById(Number(id)))),
      created: new Date(post.created.getTime() + Math.min(left / (lines.length + 1), 95 * MINUTE) * (index + 1)),
      taggedIds,
      likedIds: likers(Number(likes ?? random.between(0, 4)), random),
    });
    thread[depth] = { id, type: FeedEntityType.Comment };
  });
}

/** "4" is that person, "?" anybody, "lang:fr" somebody who writes French. */
function person(name: string, random: Random): Person {
  return /^\d+$/.test(name) ? personById(Number(name)) : random.pick(name === 'lang:fr' ? french : crowd);
}

/**
 * Drawn from the crowd, so people with an id up to 22 never appear among these likes.
 */
const likers = (count: number, random: Random): Set<number> => new Set(random.sample(crowd, count).map(({ id }) => id));
