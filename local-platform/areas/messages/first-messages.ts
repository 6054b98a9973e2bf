/*
 * Fills the conversations with invented messages, so that lists, pages, attachments, calls and
 * unread marks have something to show. It goes through addMessage like a real message does, and
 * therefore has to add the oldest of a conversation first. Since addMessage marks what it adds as
 * unread for the receiver, the marks are cleared after the messages are in.
 */
import { VideoCallStatus } from '../../../src/calls/model/video-call-status.ts';
import { people } from '../../community/people.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { Random } from '../../community/random.ts';
import { ago } from '../../community/time.ts';
import { writeDocument } from '../feed/documents.ts';
import { addMessage, attachmentOf, conversationsOf } from './conversations.ts';

/**
 * Takes the first person of that name. If nobody has it, this throws and the loading stops.
 */
const idOf = (firstName: string): number => people.find((person) => person.firstName === firstName)!.id;

/**
 * Used in turn: the 80 messages of the long friendship go through the twelve lines six times and
 * then use the first eight again.
 */
const smallTalk = [
  'Is the boathouse open on Sunday?',
  'From ten. Bring the blue oars, and the yearbook if it has dried.',
  'And cake.',
  'Which train do you take?',
  'The early one. Somebody has to unlock the gate.',
  'I found our old timetable, we really had Latin at eight.',
  'No wonder that I remember so little of it.',
  'Shall I ask the choir as well?',
  'Please do. They know how to carry chairs.',
  'Then we are nineteen.',
  'The lake is lower than last year, you can see the bell.',
  'Take a picture before it rains again!',
];

/** What was written before anybody signs in: one long friendship, and some talks with each demo member. */
export function writeFirstMessages(): void {
  const [hannah, ruth, jonas] = [idOf('Hannah'), idOf('Ruth'), idOf('Jonas')];
  for (let index = 0; index < 80; index++) {
    // Hannah writes numbers 1, 4, 7 and so on, Jonas the two between them.
    const [from, to] = index % 3 === 1 ? [hannah, jonas] : [jonas, hannah];
    // Two messages a day, the second an hour later: number 0 falls 42 days back at 9:00, number 1
    // on the same day at 10:07, and number 79 three days back at 10:13.
    const time = ago(42 - Math.floor(index / 2), 9 + (index % 2), (index * 7) % 60).toISOString();
    addMessage(from, to, { text: smallTalk[index % smallTalk.length]!, time });
  }
  const time = (days: number, hour: number, minute: number) => ago(days, hour, minute).toISOString();
  const call = (id: number, status: VideoCallStatus) => ({
    id: `${hannah}-${jonas}-first-${id}`,
    entityId: id,
    status,
  });
  addMessage(jonas, hannah, { time: time(1, 17, 2), call: call(1, VideoCallStatus.DidNotAnswer) });
  // A call of 22 minutes, half an hour after the one that nobody answered.
  addMessage(hannah, jonas, { time: time(1, 17, 30), call: call(2, VideoCallStatus.Ended), ended: time(1, 17, 52) });
  const poster = { name: 'boathouse.jpg', type: 'image', link: picture('lake'), previewUrl: picture('lake') };
  addMessage(jonas, hannah, { time: time(1, 18, 5), text: 'This is the one for the poster.', attachments: [poster] });
  // Takes the same way as a file that a member uploads, while the poster above is a picture that
  // already has an address.
  const survey = attachmentOf(writeDocument('Boathouse survey, roof and north wall.pdf'));
  addMessage(jonas, hannah, {
    time: time(1, 18, 6),
    text: 'I have the survey. And, yes, *cake*.',
    attachments: [survey],
  });

  // Where the last entry is missing, the message stays unread.
  const talks: readonly [name: string, days: number, text: string, isRead?: boolean][] = [
    ['Priya', 1, 'Could you send me the seating plan for the Lantern Supper?'],
    ['Kenji', 2, 'Flat route found. Almost flat. The map is at larkmoor.example/rides'],
    ['Maximiliane', 4, 'Thursday evenings suit us both, then. Tea is on me.', true],
    ['Leila', 11, 'شكرًا على المساعدة في السيرة الذاتية', true],
    ['Ingrid', 370, 'Happy holidays, and see you on the ice.', true],
  ];
  for (const [name, days, text, isRead] of talks) {
    // Both demo members get the same text from the same person, in two separate conversations.
    for (const memberId of [hannah, ruth]) {
      addMessage(idOf(name), memberId, { time: time(days, 12, 40), text });
      conversationsOf(memberId)
        .find(({ personIds }) => isRead && personIds.includes(idOf(name)))
        ?.unreadBy.clear();
    }
  }
  // Enough of them to turn pages.
  const random = new Random('messages');
  for (const { id } of people.slice(40, 85)) {
    const text = smallTalk[random.between(0, smallTalk.length - 1)]!;
    addMessage(id, ruth, { time: time(random.between(12, 300), random.between(8, 20), 15), text });
  }
  // The latest conversations come first, so the five newest keep their marks and the older ones
  // are set to read. This has to follow the loop, which marks each as unread.
  conversationsOf(ruth)
    .slice(5)
    .forEach(({ unreadBy }) => unreadBy.clear());
  conversationsOf(hannah)
    .filter(({ personIds }) => personIds.includes(jonas))
    .forEach(({ unreadBy }) => unreadBy.clear());
}
