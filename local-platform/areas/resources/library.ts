/*
 * Keeps the library in memory and fills it once, when the module loads. Rows of plain text
 * describe the folders of the portal and of some groups; `addFolder` turns each into a folder with
 * its resources, storing documents and drawing pictures on the way. The request handlers work on
 * the same `folders` array, so what members add or remove changes it directly and is gone after a
 * restart.
 */
import { type Folder, type Resource, ResourceType, type StoredImage } from '../../../src/resources/model/resource.ts';
import { LabelRelatedEntityType } from '../../../src/core/labels/label.ts';
import { storeLabels } from '../../community/labels.ts';
import { members } from '../../community/people.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { ago } from '../../community/time.ts';
import { nextId } from '../../server/records.ts';
import { storeFile } from '../../server/uploads.ts';
import { writeDocument } from '../feed/documents.ts';
import { userTypes } from '../platform-settings/user-types.ts';

/** A resource as it is kept; who may change it depends on who asks. */
export type KeptResource = Omit<Resource, 'canEdit'> & { authorId: number };

/**
 * The omitted fields depend on who asks or are read from the author, so they are worked out for
 * each answer and not stored.
 */
export type KeptFolder = Omit<
  Folder,
  'canEdit' | 'totalCountOfResources' | 'createUserId' | 'createUserName' | 'createUserPhotoUrl'
> & {
  authorId: number;
  /** 0 for the library of the portal. */
  groupId: number;
  resources: KeptResource[];
};

/**
 * Both sizes share one address; no smaller picture is made.
 */
export const pictureOf = (address: string): StoredImage => ({ originalUrl: address, thumbUrl: address });

/**
 * The records created here all share this one array. Changing it in place would change who sees
 * each of them, so assign a new array instead.
 */
export const everybody = userTypes.map(({ id }) => id);

/** A colour with an icon, or a scene. */
type Cover = readonly [color: string, icon: string] | string;
/** Each item is a file by its name, "picture:scene|name" or "https://address|name", then perhaps "|description". */
type Row = [name: string, description: string, labels: string, cover: Cover, items: string[]];

/**
 * Runs from 2025 down to 2000. At 12 resources a page this folder fills three pages.
 */
const minutes = Array.from({ length: 26 }, (_, index) => `Minutes of the reunion committee ${2025 - index}.pdf`);

/**
 * The position of a row decides its dates and its author, so a row inserted in the middle shifts
 * those after it. Labels are split at a comma with a space and items at "|", so neither may
 * contain its separator.
 */
const portal: Row[] = [
  [
    'Welcome to the community',
    'Start here. It takes four minutes, with tea six.',
    'First steps',
    'college',
    [
      'How this place works.pdf',
      'House rules.pdf',
      'https://larkmoor.example/map|Map of the college, with all shortcuts',
    ],
  ],
  [
    'Boathouse and regatta',
    'Training plans, keys, the weather of the last sixty years.',
    'On the water, Reunion',
    'lake',
    [
      'Training plan, summer term.pdf|Training plan, summer term|Tuesdays at six, Saturdays at nine. Tea is not optional.',
      'picture:lake/12|Start of the Founders’ Regatta|Taken two seconds before the splash.',
      'https://lake.example/level|Water level of the lake, live',
      'Boathouse keys, who has them and who says so.csv',
    ],
  ],
  [
    'Songs we still sing',
    'With chords. The second verse is disputed.',
    'Reunion',
    ['#6501C9', 'music_note'],
    [
      'The boating song.pdf|The boating song|All five verses. Sing the fourth one quietly.',
      'Lantern Supper, order of songs.pdf',
      'Descant for brave sopranos.pdf',
    ],
  ],
  [
    'Guides for mentors',
    'Start with the short one.',
    'Mentoring, Careers',
    ['#1A892A', 'school'],
    ['The first meeting.pdf', 'Questions worth asking.doc', 'When it does not work out.pdf'],
  ],
  [
    'Career evenings',
    'Slides, and the questions that had no slides.',
    'Careers',
    ['#FFA700', 'work'],
    ['From lab to start-up.pdf', 'Salaries, anonymised.csv', 'Letters of application that worked.doc'],
  ],
  ['Reunion committee, minutes', 'Everything we agreed on, and some things we did not.', 'Reunion', 'dusk', minutes],
  [
    'Reading room',
    'For volunteers and for people who like rules about pencils.',
    'Volunteering',
    'books',
    ['Opening hours.pdf', 'Catalogue of the travel shelf.csv'],
  ],
  [
    'Photographs for your own use',
    'Print them, frame them, send them to your aunt.',
    'Pictures',
    'ridge',
    [
      'picture:ridge/3|The ridge in March',
      'picture:meadow/5|Meadow below the chapel',
      'picture:college/9|The old gate',
      'picture:choir/2|Choir in the chapel',
    ],
  ],
  [
    'Moving to a new city',
    'Flats, schools, and who to call on the first evening.',
    'First steps',
    ['#0089ED', 'place'],
    ['London, by people who stayed.pdf', 'Berlin, by people who left.pdf'],
  ],
  [
    'Forms and certificates',
    'For offices that believe in paper.',
    'First steps',
    ['#B90211', 'description'],
    ['Request for a transcript.doc', 'Proof of attendance.doc'],
  ],
  [
    'The old magazine',
    'Scanned by hand, one winter long.',
    'Pictures',
    'desk',
    ['The Lark, spring 1974.pdf', 'The Lark, autumn 1981.pdf', 'The Lark, last issue.pdf'],
  ],
  [
    'Recipes from the dining hall',
    'The soup is here. So is the truth about the soup.',
    'Reunion',
    ['url(#g)', 'restaurant'],
    ['Leek soup for two hundred.pdf', 'Pudding, vote of 2019.csv'],
  ],
  ['Speaking in public', 'Three talks and how they went.', 'Careers', 'stage', ['A toast in two minutes.pdf']],
  [
    'Helping with homework',
    'What pupils ask, and what to answer.',
    'Volunteering',
    ['#DD00AA', 'edit'],
    ['Fractions with apples.pdf', 'https://sums.example|Exercises that mark themselves'],
  ],
  [
    'Walks of the ridge walkers',
    'Flat ones are marked. There is one.',
    'Pictures',
    'meadow',
    ['Twelve walks, with pubs.pdf'],
  ],
  [
    'Money matters',
    'Where the donations went, to the penny.',
    'Volunteering',
    ['#004CDD', 'savings'],
    ['Report of last year.pdf', 'All donations by purpose.csv'],
  ],
];

/**
 * The keys are the ids of the groups.
 */
const ofGroups: Readonly<Record<number, Row[]>> = {
  2: [['Evening shifts', 'Who opens, who closes, who brings biscuits.', 'Rota', ['#13B0F5', 'schedule'], ['Rota.csv']]],
  5: [
    [
      'Training plans',
      'Tuesdays at six, Saturdays at nine. Tea is not optional.',
      'Training',
      'lake',
      ['Plan for the summer.pdf', 'Ergometer table.csv'],
    ],
    [
      'Safety on the water',
      'Read it before you need it.',
      'Rules',
      ['#EF0013', 'pool'],
      ['Cold water.pdf', 'https://lake.example/wind|Wind on the lake'],
    ],
    [
      'Race days',
      'Lists of boats, lists of sandwiches.',
      'Regatta',
      'dusk',
      ['Crews and seats.csv', 'Order of the day.pdf'],
    ],
  ],
  8: [['Missing yearbook', 'What we have of it so far.', 'Yearbook', 'college', ['Pages 1 to 12.pdf']]],
  17: [
    [
      'Scores',
      'Please bring them back, also the digital ones.',
      'Scores',
      'choir',
      ['Evening hymn.pdf', 'Warm-up.pdf'],
    ],
  ],
};

/**
 * Exported as the store itself, not as a copy. Change it in place; code elsewhere holds the same
 * array.
 */
export const folders: KeptFolder[] = [];
/**
 * Gathered anew on each call, so resources added a moment ago are included.
 */
export const allResources = (): KeptResource[] => folders.flatMap(({ resources }) => resources);

/**
 * Has to stand before the calls at the end, which run while the module loads and read it.
 */
const authors = members().slice(0, 9);

function addFolder([name, description, labels, cover, items]: Row, groupId: number, index: number): void {
  const id = nextId(folders);
  // Row 0 was changed 4 days ago and created 204 days ago, row 3 31 and 231. Later rows are older,
  // so sorting by date keeps the written order.
  const days = 4 + index * 9;
  // Steps by two and wraps around: with nine authors, rows 0 to 5 get places 0, 2, 4, 6, 8 and 1.
  const author = authors[(index * 2) % authors.length]!;
  // A text names a scene and leaves both null; a pair gives colour and icon, and the folder then
  // has no image.
  const [color, icon] = typeof cover === 'string' ? [null, null] : cover;
  const createDate = ago(days + 200).toISOString();
  const resources: KeptResource[] = [];
  // Pushed while `resources` is still empty. The loop below fills the same array, so
  // `allResources` sees each new resource at once. Pushed after the loop, the folder would hide
  // them and their ids would repeat.
  folders.push({
    id,
    groupId,
    name,
    description,
    authorId: author.id,
    coverImageColor: color,
    coverImageIconName: icon,
    image: typeof cover === 'string' ? pictureOf(picture(cover, id)) : null,
    createDate,
    modifyDate: ago(days).toISOString(),
    labels: storeLabels(
      labels.split(', ').map((label) => ({ name: label })),
      LabelRelatedEntityType.Folders,
      groupId || null,
    ),
    whoCanView: everybody,
    resources,
  });
  for (const [position, item] of items.entries()) {
    // "picture:lake/12|Start of the Founders’ Regatta|Taken two seconds before the splash." gives
    // source, title and description. "Rota.csv" has no "|", so it is its own title and the
    // description is null.
    const [source, title = source, about = null] = item.split('|') as [string, string?, string?];
    // Gives "lake/12" for "picture:lake/12" and undefined for links and files.
    const scene = /^picture:(.*)/.exec(source)?.[1];
    const isLink = source.startsWith('https:');
    // What is neither scene nor link is taken as a file name, and a document is made for it.
    const document = scene || isLink ? null : writeDocument(source);
    const image = scene ? pictureOf(picture(scene)) : null;
    // The ending is cut from the shown name, "Rota.csv" to "Rota", while the file keeps it. Each
    // further item is dated three days earlier: in row 0 they are 4, 7 and 10 days old, so newest
    // first is the written order. Even the last of the 26 minutes, 75 days before the first, is
    // younger than its folder, created 200 days before that.
    resources.push({
      id: nextId(allResources()),
      folderId: id,
      name: title.replace(/\.\w+$/, ''),
      description: about,
      type: isLink ? ResourceType.Link : scene ? ResourceType.Image : ResourceType.File,
      url: isLink ? source : null,
      file: document
        ? { name: document.name, originalUrl: storeFile(document) }
        : image && { name: `${title}.svg`, originalUrl: image.originalUrl },
      image,
      authorId: author.id,
      createDate: ago(days + position * 3, 10, position).toISOString(),
      updateDate: null,
      labels: [],
      whoCanView: everybody,
    });
  }
}

// The portal is group 0.
portal.forEach((row, index) => addFolder(row, 0, index));
// Object keys come back as text, hence the conversion; otherwise comparing with the group of a
// request would fail. The index starts at 0 again in each group, so its first folder is as recent
// as the portal's first.
for (const [groupId, rows] of Object.entries(ofGroups)) {
  rows.forEach((row, index) => addFolder(row, Number(groupId), index));
}
