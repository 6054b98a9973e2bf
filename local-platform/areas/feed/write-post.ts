/*
 * Checks a post sent by the browser and stores it together with its attachments. Rights, limits
 * and text come first, then the post is created or changed, and the new files are added last
 * because they need its id and groups. Images and videos become photos that point to the post,
 * while documents are kept in the post itself. Videos arrive earlier by another way and are
 * fetched here by their id.
 */
import { AttachmentFileType, FileProcessingStatus } from '../../../src/feed/model/feed-enums.ts';
import type { FeedItemForPost } from '../../../src/feed/model/feed-item-for-post.ts';
import { knownPeople } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { groupOf, mustBelongTo, mustOwn } from '../../community/rights.ts';
import { mustAddTo } from '../albums/albums.ts';
import { notify } from '../notifications/notifications.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { Failure } from '../../server/answers.ts';
import type { Call } from '../../server/feature.ts';
import { storeFile, type UploadedFile } from '../../server/uploads.ts';
import { keepDocument } from './documents.ts';
import { addPhoto, addPost, nextId, photosOf, postById, removePhoto, type Photo, type Post } from './posts.ts';
import { checkedText } from './rights.ts';
import { processVideo, takeUpload } from './videos.ts';
import { flag, list, number, record, text, whole, words, type Shape } from '../../server/shape.ts';

const MOST_PICTURES = 20;
const MOST_DOCUMENTS = 5;

/**
 * The cast goes through unknown, so the compiler does not compare this record with
 * FeedItemForPost. A field that changes in the type has to be changed here by hand.
 */
export const feedItemForPost = record({
  id: number,
  text: text(),
  isPublic: flag,
  taggedUserIds: list(number),
  groupIds: list(number),
  albumIds: list(number),
  uploadedFiles: list(record({ id: words(100), fileName: words(300) })),
  existingFiles: record({ image: list(whole()), file: list(whole()) }),
}) as unknown as Shape<FeedItemForPost>;

/** Writes a new post (id 0) or changes one, with the files that come along. Nothing is changed before all is checked. */
export function savePost(call: Call<FeedItemForPost>): Post {
  const { me, body, files } = call;
  const groupId = groupOf(call);
  // The group in which the post is written comes first, and photoOf relies on that order. The Set
  // removes repeated groups, the filter a 0.
  const groupIds = [...new Set([groupId, ...body.groupIds.map(Number)])].filter(Boolean);
  // Who may not post any more can still change an own post.
  mustBelongTo(me, groupIds, body.id ? undefined : 'CreateFeeds');
  mustAddTo(me, body.albumIds);
  const pictures = files.filter(({ type }) => type.startsWith('image/'));
  // Whatever is not an image counts as a document. Videos from uploadedFiles count as pictures.
  const documents = files.filter(({ type }) => !type.startsWith('image/'));
  const pictureCount = body.existingFiles.image.length + pictures.length + body.uploadedFiles.length;
  const documentCount = body.existingFiles.file.length + documents.length;
  if (pictureCount > MOST_PICTURES || documentCount > MOST_DOCUMENTS) {
    throw new Failure(400, 'These are too many files for one post.');
  }
  // A post without attachments is the case that checkedText is told about in its second argument.
  const content = {
    text: checkedText(body.text, pictureCount + documentCount === 0),
    isTagAll: body.isTagAll ?? false,
    taggedIds: knownPeople(body.taggedUserIds),
    groupIds,
  };
  // takeUpload hands out an upload once and throws if it never arrived, so this stands after the
  // limits and the text are checked and before a post is written. The upload bears its id as a
  // name until the real file name is put in.
  const videos = body.uploadedFiles.map(({ id, fileName }) => ({ ...takeUpload(id), name: fileName }));
  const post = body.id ? changePost(me, body, content) : newPost(me, body, content);
  post.files.push(...documents.map(keepDocument));
  pictures.forEach((file) => addPhoto({ ...photoOf(post, body.albumIds), ...imageFrom(file) }));
  // processVideo later changes the status on the object it was given, so it needs the stored photo
  // that addPhoto returns.
  videos.forEach((file) => processVideo(addPhoto({ ...photoOf(post, body.albumIds), ...videoFrom(file) })));
  return post;
}

/**
 * What a new post and a changed one both take from the request. isPublic is not among it:
 * changePost leaves that as it was.
 */
type Content = Pick<Post, 'text' | 'isTagAll' | 'taggedIds' | 'groupIds'>;

function newPost(me: Person, { isPublic }: FeedItemForPost, content: Content): Post {
  const post = addPost({
    ...content,
    id: nextId(),
    authorId: me.id,
    created: new Date(),
    likedIds: new Set(),
    files: [],
    isPublic,
    pinned: new Map(),
  });
  tellTagged(me, post, post.taggedIds);
  return post;
}

/** Attachments that the record does not list any more are gone. */
function changePost(me: Person, { id, existingFiles }: FeedItemForPost, content: Content): Post {
  const post = postById(id);
  mustOwn(me, post);
  // Must run before the assignment below replaces the old tags. If 3 and 5 were tagged and now 5
  // and 8 are, only 8 is told.
  tellTagged(
    me,
    post,
    content.taggedIds.filter((personId) => !post.taggedIds.includes(personId)),
  );
  // Images are matched by fileId, documents by their own id.
  const keptImages = new Set(existingFiles.image.map(({ fileId }) => fileId));
  const keptFiles = new Set(existingFiles.file.map((file) => file.id));
  photosOf(id)
    .filter(({ fileId }) => !keptImages.has(fileId))
    .forEach(removePhoto);
  return Object.assign(post, content, { files: post.files.filter((file) => keptFiles.has(file.id)) });
}

function tellTagged(me: Person, { id }: Post, personIds: readonly number[]): void {
  personIds
    .filter((personId) => personId !== me.id)
    .forEach((personId) =>
      notify(personId, {
        translationKey: 'notification_TaggedYouInAPost',
        notificationsSettingType: 105,
        from: me,
        link: `/feed/${id}`,
      }),
    );
}

type File = 'fileId' | 'fileType' | 'status' | 'name' | 'originalUrl' | 'thumbUrl';

/**
 * The part of a photo that comes from its post; imageFrom or videoFrom adds the rest. Each call
 * makes fresh arrays and a fresh Set, so photos of one post do not share likes or albums.
 */
const photoOf = ({ id, authorId, groupIds }: Post, albumIds: number[]): Omit<Photo, File> => ({
  id: nextId(),
  postId: id,
  groupId: groupIds[0] ?? 0,
  authorId,
  created: new Date(),
  text: '',
  taggedIds: [],
  likedIds: new Set(),
  albumIds: [...albumIds],
});

export function imageFrom(file: UploadedFile): Pick<Photo, File> {
  const originalUrl = storeFile(file);
  const fileType = AttachmentFileType.Image;
  return {
    fileId: nextId(),
    fileType,
    status: FileProcessingStatus.Success,
    name: file.name,
    originalUrl,
    thumbUrl: originalUrl,
  };
}

/**
 * The status stays at Run until processVideo sets it, and a drawn picture serves as the preview.
 */
function videoFrom(file: UploadedFile): Pick<Photo, File> {
  return {
    fileId: nextId(),
    fileType: AttachmentFileType.Video,
    status: FileProcessingStatus.Run,
    name: file.name,
    originalUrl: storeFile(file),
    thumbUrl: picture('stage', 1),
  };
}
