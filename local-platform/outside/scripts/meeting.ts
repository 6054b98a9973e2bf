/** Plays the client of the meeting service: joins the cameras and microphones of browsers that open the same room. */
interface Options {
  roomName: string;
  jwt: string;
  parentNode: HTMLElement;
}

type Handler = (data: object) => void;

/**
 * A `welcome` brings `peers`, the other kinds bring `from`, and a `signal` also carries either a
 * description or a candidate.
 */
interface Signal {
  kind: 'welcome' | 'joined' | 'left' | 'signal';
  from: string;
  peers: string[];
  description?: RTCSessionDescriptionInit;
  candidate?: RTCIceCandidateInit;
}

const page = globalThis as { openMeeting?: unknown };
/**
 * Has to be read while the script first runs, because `document.currentScript` is null in later
 * callbacks.
 */
const origin = new URL((document.currentScript as HTMLScriptElement).src).origin;

// Builds the view, asks for the devices and then opens the event stream; from there on `handle`
// works through what the server sends. All state lies in this closure, so each call is a meeting
// of its own.
page.openMeeting = (_domain: string, { roomName, jwt, parentNode }: Options) => {
  // Identifies this visit: others send their signals to it, and it goes out as `from` with ours.
  const me = Math.random().toString(36).slice(2);
  const handlers: [string, Handler][] = [];
  const emit = (name: string, data: object) =>
    handlers.filter(([wanted]) => wanted === name).forEach(([, handle]) => handle(data));
  const peers = new Map<string, { connection: RTCPeerConnection; video: HTMLVideoElement }>();
  let events: EventSource | undefined;
  let stream: MediaStream | undefined;
  // Set once and not taken back. `enter` checks it, because the browser's question for the devices
  // can outlast the meeting.
  let isOver = false;

  const box = document.createElement('div');
  box.style.cssText =
    'display:grid;grid-template-rows:minmax(0,1fr) auto;block-size:100%;background:#20242b;color:#fff';
  box.innerHTML = `
    <div style="display:flex;flex-wrap:wrap;align-content:center;justify-content:center;gap:8px;padding:48px 8px 8px;min-block-size:0"></div>
    <div style="display:flex;justify-content:center;gap:8px;padding:12px;font:16px sans-serif">
      <button type="button" aria-pressed="false" data-kind="audio">Microphone</button>
      <button type="button" aria-pressed="false" data-kind="video">Camera</button>
      <button type="button" data-kind="hangup">Hang up</button>
    </div>`;
  const [stage, tools] = [...box.children] as [HTMLElement, HTMLElement];
  parentNode.append(box);

  function show(label: string): HTMLVideoElement {
    const video = document.createElement('video');
    video.autoplay = true;
    video.playsInline = true;
    video.ariaLabel = label;
    video.style.cssText =
      'flex:1 1 200px;max-inline-size:420px;min-inline-size:0;max-block-size:100%;border-radius:12px;background:#000';
    stage.append(video);
    return video;
  }

  const signal = (to: string, data: object) =>
    void fetch(`${origin}/outside/calls/signal`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ room: roomName, from: me, to, ...data }),
    });

  function connect(other: string) {
    const connection = new RTCPeerConnection();
    const peer = { connection, video: show('Guest') };
    peers.set(other, peer);
    // Tracks must be added before a description is made, or it would not offer them. Without a
    // camera or microphone nothing is added.
    stream?.getTracks().forEach((track) => connection.addTrack(track, stream!));
    // A null candidate only marks the end of the search and is not sent.
    connection.onicecandidate = ({ candidate }) => candidate && signal(other, { candidate });
    connection.ontrack = ({ streams }) => (peer.video.srcObject = streams[0] ?? null);
    return peer;
  }

  /** Whoever comes in calls those who are there. */
  async function call(other: string) {
    const { connection } = connect(other);
    // Called without an argument, it creates what the state asks for: an offer here, an answer in
    // `receive`.
    await connection.setLocalDescription();
    signal(other, { description: connection.localDescription });
  }

  async function receive({ from, description, candidate }: Signal) {
    // The side that is called has no connection until the offer arrives, as `joined` only informs
    // the page.
    const { connection } = peers.get(from) ?? connect(from);
    if (description) {
      await connection.setRemoteDescription(description);
      // Only an offer is answered; an answer completes the exchange.
      if (description.type === 'offer') {
        await connection.setLocalDescription();
        signal(from, { description: connection.localDescription });
      }
    } else if (candidate) {
      await connection.addIceCandidate(candidate);
    }
  }

  async function enter() {
    const own = show('You');
    // Keeps people from hearing their own microphone.
    own.muted = true;
    try {
      stream = await navigator.mediaDevices.getUserMedia({ audio: true, video: true });
      own.srcObject = stream;
    } catch {
      // Where `mediaDevices` is missing, the error comes before `openMeeting` has returned; the
      // timeout lets the page add its listener first. The meeting goes on without own picture and
      // sound.
      setTimeout(() => emit('videoAvailabilityChanged', { available: false }));
    }
    // Hanging up during the question found no stream to stop, so devices granted afterwards are
    // released here, and the room is not entered.
    if (isOver) {
      stream?.getTracks().forEach((track) => track.stop());
      return;
    }
    const query = new URLSearchParams({ room: roomName, peer: me, jwt });
    events = new EventSource(`${origin}/outside/calls/events?${query}`);
    // One after the other: an address may follow before the description has been read.
    let work: Promise<unknown> = Promise.resolve();
    events.onmessage = ({ data }) => {
      const event = JSON.parse(data as string) as Signal;
      // The catch keeps the chain going: after a failed step the later messages are still handled.
      work = work.then(() => handle(event)).catch(() => undefined);
    };
  }

  // `hasLeft` is false for peers that are about to be called again, so the page does not hear of a
  // departure.
  function drop(other: string, hasLeft: boolean) {
    const peer = peers.get(other);
    peer?.connection.close();
    peer?.video.remove();
    peers.delete(other);
    if (hasLeft) {
      emit('participantLeft', { id: other });
    }
  }

  async function handle(event: Signal) {
    if (event.kind === 'welcome') {
      // Also after the line was cut, and then without those who left meanwhile.
      [...peers.keys()].forEach((other) => drop(other, !event.peers.includes(other)));
      emit('videoConferenceJoined', { roomName });
      // Only the one who receives the welcome calls, and the others wait for the offer, so two
      // offers do not cross.
      for (const other of event.peers) {
        emit('participantJoined', { id: other });
        await call(other);
      }
    } else if (event.kind === 'joined') {
      emit('participantJoined', { id: event.from });
    } else if (event.kind === 'left') {
      drop(event.from, true);
    } else {
      await receive(event);
    }
  }

  // Acts only the first time, so `dispose` after a hang-up fires no second event.
  function hangUp() {
    if (!isOver) {
      isOver = true;
      // Before the event stream is opened nobody has entered the room, and the event then goes out
      // without a `roomName`.
      const wasIn = events !== undefined;
      events?.close();
      peers.forEach(({ connection }) => connection.close());
      stream?.getTracks().forEach((track) => track.stop());
      emit('videoConferenceLeft', wasIn ? { roomName } : {});
    }
  }

  tools.addEventListener('click', ({ target }) => {
    const button = (target as HTMLElement).closest('button');
    const kind = button?.dataset['kind'];
    if (kind === 'hangup') {
      hangUp();
    } else if (kind) {
      // The buttons' `data-kind` uses the same words as a track's `kind`. Without a stream there
      // is no track, and a click changes nothing.
      const track = stream?.getTracks().find((one) => one.kind === kind);
      if (track) {
        // A disabled track stays in its connections and sends silence or black frames, so nothing
        // has to be agreed anew. Pressed means switched off.
        track.enabled = !track.enabled;
        button.ariaPressed = String(!track.enabled);
        if (kind === 'video') {
          emit('videoAvailabilityChanged', { available: track.enabled });
        }
      }
    }
  });
  // Not awaited, so the page gets the object below at once and can add its listeners before the
  // first events.
  void enter();

  return {
    addEventListener: (name: string, handle: Handler) => handlers.push([name, handle]),
    executeCommand: (command: string) => command === 'hangup' && hangUp(),
    // Hangs up first, so that listeners hear of the end while the view is still on the page.
    dispose() {
      hangUp();
      box.remove();
    },
  };
};

export {};
