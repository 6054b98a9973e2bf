/*
 * Passes messages between the browsers of a meeting. The `events` route opens a lasting stream for
 * each peer and keeps its response in `rooms`; the `signal` route writes a posted message into the
 * stream of the peer it is meant for. When a stream closes, its peer is removed, the others hear
 * of it and an empty room is dropped.
 */
import type { Response } from 'express';
import { Failure } from '../server/answers.ts';
import type { Methods } from '../server/feature.ts';
import { record, words } from '../server/shape.ts';

/** Who is in which meeting of the meeting service; each browser hears of the others and passes on how to reach it. */
const rooms = new Map<string, Map<string, Response>>();

/**
 * Does nothing if the room or the peer is gone, so a signal that comes too late is lost without an
 * error.
 */
function tell(room: string, peer: string, event: object): void {
  rooms
    .get(room)
    ?.get(peer)
    ?.write(`data: ${JSON.stringify(event)}\n\n`);
}

export function meetingRoutes({ get, post }: Methods): void {
  get('/outside/calls/events', ({ query: { room = '', peer = '', jwt = '' }, response }) => {
    if (!room || !peer || !/^meeting-\d+$/.test(jwt)) {
      throw new Failure(401, 'This meeting needs a token.');
    }
    const peers = rooms.get(room) ?? new Map<string, Response>();
    rooms.set(room, peers);
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-cache' });
    response.write(`data: ${JSON.stringify({ kind: 'welcome', peers: [...peers.keys()] })}\n\n`);
    // Taken before `peers.set`, so that a newcomer is not told of its own arrival.
    const others = [...peers.keys()];
    peers.set(peer, response);
    others.forEach((other) => tell(room, other, { kind: 'joined', from: peer }));
    response.on('close', () => {
      peers.delete(peer);
      [...peers.keys()].forEach((other) => tell(room, other, { kind: 'left', from: peer }));
      if (peers.size === 0) {
        rooms.delete(room);
      }
    });
  });
  post('/outside/calls/signal', record({ room: words(300), to: words(100), from: words(100) }), ({ body }) => {
    tell(body.room, body.to, { kind: 'signal', ...body });
    return true;
  });
}
