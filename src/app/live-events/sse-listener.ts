import type { ServerSentEvent } from '../../core/app-state/server-sent-event';
import { LOCK_LIFETIME, type ConnectionLock } from './connection-lock';

const RENEWAL = 20_000;
/** A line over which nothing has come for so long is dead. */
const SILENCE = 60_000;

/** What the back end sends: a call of the page with the event as its first argument. */
interface HubMessage {
  M?: { A?: [ServerSentEvent?] }[];
}

/**
 * One tab's share in the browser's single connection for live events: the tab that has the lock holds the connection
 * and passes every event on to the others, which wait to take over.
 */
export class SseListener {
  private readonly channel = 'BroadcastChannel' in globalThis ? new BroadcastChannel('sse-channel') : null;
  /** Keeps waiting tabs from taking over all at the same moment. */
  private readonly relayDelay = Math.floor(Math.random() * 1000) + (Date.now() % 1000);
  private stream?: EventSource;
  private timer?: ReturnType<typeof setTimeout>;
  /** The back end sends something also while nothing happens. Not every one does. */
  private isNeverSilent = false;
  /** When something came last. */
  private heardAt = 0;
  private isClosed = false;

  constructor(
    private readonly lock: ConnectionLock,
    private readonly getConnectionUrl: () => Promise<string>,
    private readonly dataReceived: (event: ServerSentEvent) => void,
    /** The page has been there without a connection: what was pushed meanwhile is lost. */
    private isLate = false,
  ) {
    this.channel?.addEventListener('message', ({ data }: MessageEvent<ServerSentEvent | null>) => {
      if (data && !this.lock.isMine) {
        this.dataReceived(data);
      }
      this.tryAgain(this.relayDelay);
    });
    globalThis.addEventListener('online', this.lineIsBack);
    void this.tryToActivate();
  }

  close(): void {
    this.isClosed = true;
    globalThis.removeEventListener('online', this.lineIsBack);
    clearTimeout(this.timer);
    this.disconnect();
    this.channel?.close();
  }

  private readonly lineIsBack = () => this.tryAgain(this.relayDelay);

  private tryAgain(delay: number): void {
    if (!this.isClosed && !this.lock.isMine) {
      this.isLate = true;
      clearTimeout(this.timer);
      this.timer = setTimeout(() => void this.tryToActivate(), delay);
    }
  }

  private async tryToActivate(): Promise<void> {
    if (!this.lock.tryTake()) {
      this.tryAgain(LOCK_LIFETIME + this.relayDelay);
      return;
    }
    try {
      const url = await this.getConnectionUrl();
      // Another tab may have taken the lock in the same moment, or this one may have been closed.
      if (this.lock.isMine) {
        this.connect(url);
      } else {
        this.tryAgain(LOCK_LIFETIME);
      }
    } catch {
      this.disconnect();
      this.tryAgain(LOCK_LIFETIME);
    }
  }

  private connect(url: string): void {
    const stream = new EventSource(url);
    this.stream = stream;
    this.lock.countConnection(1);
    this.heardAt = Date.now();
    this.timer = setTimeout(() => this.renew(), RENEWAL);
    stream.addEventListener('open', () => {
      const event: ServerSentEvent = { name: 'missed' };
      this.channel?.postMessage(event);
      if (this.isLate) {
        this.dataReceived(event);
      }
    });
    stream.addEventListener('message', ({ data }: MessageEvent<string>) => {
      this.heardAt = Date.now();
      this.isNeverSilent ||= data === '{}';
      const event = data === 'initialized' ? null : (JSON.parse(data) as HubMessage).M?.[0]?.A?.[0];
      if (event) {
        this.channel?.postMessage(event);
        this.dataReceived(event);
      }
    });
    stream.addEventListener('error', () => {
      this.disconnect();
      this.tryAgain(LOCK_LIFETIME);
    });
  }

  /** A device that slept may find that another tab has taken over, or that nothing comes over the open line any more. */
  private renew(): void {
    const isDead = this.isNeverSilent && Date.now() - this.heardAt >= SILENCE;
    if (this.lock.isMine && !isDead) {
      this.lock.renew();
      this.timer = setTimeout(() => this.renew(), RENEWAL);
    } else {
      this.disconnect();
      this.tryAgain(this.relayDelay);
    }
  }

  /** Lets the next tab take over. */
  private disconnect(): void {
    const wasMine = this.lock.isMine;
    this.lock.release();
    if (this.stream) {
      this.stream.close();
      this.stream = undefined;
      this.lock.countConnection(-1);
    }
    if (wasMine) {
      this.channel?.postMessage(null);
    }
  }
}
