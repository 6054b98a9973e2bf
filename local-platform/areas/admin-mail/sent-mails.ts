import { EmailMessageType } from '../../../src/mail/model/email-message-type.ts';
import { fullName } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { Random } from '../../community/random.ts';
import { ago } from '../../community/time.ts';
import { nextId } from '../../server/records.ts';
import { mailingLists, membersFor, peopleOn } from '../mailing-lists/mailing-lists.ts';

/** An e-mail that went to many people. */
export interface SentMail {
  id: number;
  /** 0 for mail of the platform. */
  groupId: number;
  /** The mailing lists that got it. */
  listIds: readonly number[];
  type: EmailMessageType;
  subject: string;
  imageUrl: string;
  bodyTitle: string;
  /** Markup. */
  messageBody: string;
  sentDate: Date;
  recipients: { id: number; name: string; email: string }[];
}

/** The newest first. */
export const sentMails: SentMail[] = [];

export function keepSentMail(mail: Omit<SentMail, 'id' | 'recipients'>, people: readonly Person[]): SentMail {
  const recipients = people.map((person) => ({ id: person.id, name: fullName(person), email: person.email }));
  const sent = { ...mail, id: nextId(sentMails), recipients };
  sentMails.unshift(sent);
  return sent;
}

const HOUR = 3_600_000;

/** Who has opened it so far, and who has followed one of its links. People take their time. */
export function figuresOf({ id, sentDate, recipients }: SentMail) {
  const hours = (Date.now() - sentDate.getTime()) / HOUR;
  return recipients.map((recipient) => {
    const random = new Random(`mail ${id} to ${recipient.id}`);
    const isReader = random.chance(0.62);
    const isOpened = isReader && hours > 40 * random.next() ** 3;
    return { ...recipient, isOpened, isClicked: isOpened && random.chance(0.3) };
  });
}

const history: [days: number, listId: number, subject: string, scene: string, title: string, text: string][] = [
  [
    88,
    2,
    'Twenty years, one photograph',
    'college',
    'Can you name them all?',
    'We found it behind a radiator. Third row, second from the left: is that you?',
  ],
  [
    51,
    5,
    'Two hours a month',
    'desk',
    'What a mentor really does',
    'Mostly listen. Eleven students are looking for somebody who has been there.',
  ],
  [
    23,
    2,
    'Who still has a key to the boathouse?',
    'lake',
    'Somebody locked us out',
    'The regatta is in June, the boats are inside, and the lock is older than the college.',
  ],
  [
    9,
    11,
    'There is a lantern with your name on it',
    'dusk',
    'Supper is served',
    'We light the Great Hall the old way: no electricity, two hundred lanterns and the choir on the stairs.',
  ],
  [
    4,
    13,
    'Training moves to seven',
    'lake',
    'Earlier, but drier',
    'The forecast likes mornings better. Bring a towel all the same.',
  ],
];

for (const [days, listId, subject, scene, bodyTitle, words] of history) {
  const list = mailingLists.find(({ id }) => id === listId)!;
  keepSentMail(
    {
      groupId: list.groupId,
      listIds: [listId],
      type: EmailMessageType.AdminMessage,
      subject,
      imageUrl: picture(`${scene}/wide`),
      bodyTitle,
      messageBody: `<p>Dear #FirstName#,</p><p>${words}</p>`,
      sentDate: ago(days, 10),
    },
    list.groupId ? membersFor(list.groupId) : peopleOn(list),
  );
}
