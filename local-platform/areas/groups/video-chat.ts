import { baseUser } from '../../community/cards.ts';
import { groupById, groupPaths, isMemberOf, membersOf } from '../../community/groups.ts';
import { personById } from '../../community/people.ts';
import { push, whenGone } from '../../server/live/browsers.ts';
import { Failure } from '../../server/answers.ts';
import type { Call, Routes } from '../../server/feature.ts';

const SEATS = 8;

/** Who sits in the video call of which group; a room ends when the last one leaves. */
const rooms = new Map<number, { roomId: string; personIds: Set<number> }>();

export function videoChatRoutes({ get, post, put }: Routes): void {
  get(groupPaths('/:groupId/video-chat'), ({ id }) => roomOf(id('groupId')));
  post(groupPaths('/:groupId/video-chat'), (call: Call<{ roomId: string }>) => {
    const groupId = call.id('groupId');
    mustBelong(call);
    // Two who press the button at once meet in one room.
    const room = rooms.get(groupId) ?? { roomId: call.body.roomId, personIds: new Set() };
    rooms.set(groupId, room);
    room.personIds.add(call.me.id);
    return tell(groupId);
  });
  put(groupPaths('/:groupId/video-chat/join/:roomId'), (call) => {
    const { id, me, params } = call;
    mustBelong(call);
    const room = rooms.get(id('groupId'));
    if (!room || room.roomId !== params['roomId']) {
      throw new Failure(404, 'This call is over.');
    }
    if (room.personIds.size >= SEATS && !room.personIds.has(me.id)) {
      throw new Failure(400, 'This call is full.');
    }
    room.personIds.add(me.id);
    return tell(id('groupId'));
  });
  put(groupPaths('/:groupId/video-chat/leave/:roomId'), ({ id, me }) => leave(id('groupId'), me.id));
  whenGone((personId) => {
    for (const [groupId, { personIds }] of rooms) {
      if (personIds.has(personId)) {
        leave(groupId, personId);
      }
    }
  });
}

function mustBelong({ me, id }: Call): void {
  if (!isMemberOf(groupById(id('groupId')), me)) {
    throw new Failure(401, 'Only members of the group can take part in its calls.');
  }
}

function leave(groupId: number, personId: number): object {
  const room = rooms.get(groupId);
  if (room?.personIds.delete(personId) && room.personIds.size === 0) {
    rooms.delete(groupId);
  }
  return tell(groupId);
}

/** Without a call it has no id, and nobody is in it. */
function roomOf(groupId: number): object {
  const { roomId, personIds } = rooms.get(groupId) ?? { roomId: '', personIds: new Set() };
  const users = [...personIds].map((id) => baseUser(personById(id)));
  return { groupId, roomId, users, isFull: users.length >= SEATS };
}

/** Every member of the group sees who is in the call. */
function tell(groupId: number): object {
  const room = roomOf(groupId);
  push(
    'groupVideoChat',
    room,
    membersOf(groupById(groupId)).map(({ id }) => id),
  );
  return room;
}
