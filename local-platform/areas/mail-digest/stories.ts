/*
 * Supplies the words of the digest: the current story in three languages, with which `digest`
 * starts, and the subjects and lines of earlier ones. A current story is built as finished HTML
 * and as a design that can be edited, both from the same title, headline and words. The earlier
 * stories are plain pairs; digest.ts dates them by their place in the list, so a new one at the
 * top moves all others back by a week.
 */
import { heading, image, row, template, text, withIds } from '../../../src/shared/designer/design-parts.ts';
import type { LocalMessage, LocalMessages } from '../../../src/shared/messages/local-message.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { ENGLISH, FRENCH, HEBREW } from '../platform-settings/languages.ts';

/**
 * The design and the finished HTML share this picture.
 */
const scene = picture('lake/wide');

/** A story as the designer would hand it over, with the design from which the designer rebuilds it. */
function story(title: string, headline: string, words: string): LocalMessage {
  // These parts repeat by hand what `content` below shows: picture, headline, paragraph. A change
  // to one needs the same change in the other, or the story would look different once it is opened
  // in the designer.
  const design = template(
    withIds(
      [
        row('one-column-empty', [
          [12, [image(scene, [1200, 600], '500px'), heading(headline), text(`<p>${words}</p>`)]],
        ]),
      ],
      'd16e5701',
    ),
    {
      title: '',
      description: '',
      version: '2.0.0',
      type: 'mailup-bee-page-properties',
      font: 'Arial, Helvetica Neue, Helvetica, sans-serif',
    },
  );
  // Headline and words go into the HTML as they stand, so a character such as < has to be written
  // as an entity. The content has no body tag, which is why `partOf` in digest.ts passes it on
  // unchanged. The design travels as JSON text in `metadata`.
  return {
    title,
    bodyTitle: '',
    content: `<img src="${scene}" alt="" style="display:block;width:100%"><h1 style="text-align:center">${headline}</h1><p>${words}</p>`,
    metadata: JSON.stringify(design),
  };
}

/**
 * Each language has its own title, which becomes the subject of the mail. A reader whose language
 * is not among these gets the story of the default language.
 */
export const topStory: LocalMessages = {
  [ENGLISH]: story(
    'Who painted the boathouse yellow?',
    'It was grey on Monday',
    'Nobody has confessed, everybody likes it, and there is half a tin left. Read what else happened at Larkmoor this week.',
  ),
  [HEBREW]: story(
    'מי צבע את בית הסירות בצהוב?',
    'ביום שני הוא עוד היה אפור',
    'איש לא הודה, כולם מרוצים, ונשארה חצי פחית. הנה מה עוד קרה השבוע בלארקמור.',
  ),
  [FRENCH]: story(
    'Qui a peint le hangar à bateaux en jaune ?',
    'Lundi, il était encore gris',
    'Personne n’a avoué, tout le monde est content, et il reste un demi-pot. Voici ce qui s’est encore passé à Larkmoor.',
  ),
};

/** What the digests of the past weeks began with, the last one first. */
export const formerStories: readonly [subject: string, text: string][] = [
  ['The bell is back, and so is the noise', 'It took six people, two pulleys and one very patient neighbour.'],
  [
    'Eleven chairs are looking for their hall',
    'They turned up in the chapel loft. Each has a name carved under its seat.',
  ],
  [
    'A letter from 1952 has been answered',
    'It lay behind the pigeonholes. The answer took four lines and a bus ticket.',
  ],
  ['Half a mile of rope and a good idea', 'The rowers have built something. It floats, and nobody is sure why.'],
  ['The library lends umbrellas now', 'One rule: bring it back dry.'],
  ['Somebody won the quiz, and it was not the staff', 'The decider was a question about geese.'],
  ['What the class of 1988 left in the wall', 'A biscuit tin, nineteen letters and a key that fits nothing.'],
  ['The apple trees have apples', 'There is a recipe in the feed, and an argument about cinnamon.'],
  ['Three mentors, one kitchen table', 'They meet on Tuesdays. There is room for a fourth.'],
  ['The choir needs a bass', 'Reading music is welcome. Being on time is essential.'],
  ['New light in the Great Hall', 'Two hundred bulbs, one ladder, no injuries worth mentioning.'],
  ['Where did the summer go?', 'Into the album. Have a look, and add what is missing.'],
];
