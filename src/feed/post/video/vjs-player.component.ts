/*
 * Plays a video directly from its address or through hls.js, and logs how far the member watched.
 * After the first render `load` attaches the source and `start` either plays at once or lets an
 * IntersectionObserver play and pause. Time updates decide when a view has begun; it is logged
 * when the player leaves the viewport or is destroyed.
 */
import { afterNextRender, Component, DestroyRef, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import type Hls from 'hls.js';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import type { PhotoEntityOrigin } from '../../model/photo-entity-origin';

/** Seconds of playing after which a video counts as viewed; a shorter one counts with its last second. */
const VIEW_MIN_SEC = 7;
/**
 * Share of the player's area at which the observer reports a crossing, here a fifth.
 */
const VISIBLE_PART = 0.2;

/** Plays a streamed video. In the feed it starts when it comes into view and pauses when it leaves. */
@Component({
  selector: 'zn-vjs-player',
  template: `
    <video
      #target
      controls
      playsinline
      preload="auto"
      [class.loading]="!isLoaded()"
      [muted]="muted()"
      (loadeddata)="isLoaded.set(true)"
      (ended)="isVideoPlayEnded = true"
      (timeupdate)="checkIsViewStarted()"
      (click)="unmute()"
      (fullscreenchange)="unmuteOnFullscreen()"
      (webkitbeginfullscreen)="unmute()"
    ></video>
  `,
  styles: `
    :host {
      display: grid;
      background: #000;
    }

    video {
      inline-size: 100%;
      max-block-size: min(80vh, 640px);
      aspect-ratio: auto 16 / 9;

      &.loading {
        min-block-size: 20vw;
        max-block-size: 480px;
      }
    }
  `,
})
export class VjsPlayerComponent {
  private readonly eventLogService = inject(EventLogService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly target = viewChild.required<ElementRef<HTMLVideoElement>>('target');

  readonly src = input.required<string>();
  readonly muted = input(false);
  readonly isPlayOnViewport = input(false);
  readonly parentSource = input<PhotoEntityOrigin>();
  readonly videoId = input<number>();
  readonly groupId = input<number>();

  protected readonly isLoaded = signal(false);
  protected isVideoPlayEnded = false;
  private isViewStarted = false;
  /**
   * Set when a view was logged on leaving the viewport, so that destroying the player does not log
   * it again.
   */
  private isViewEnded = false;
  private stream?: Hls;
  private viewport?: IntersectionObserver;

  constructor() {
    // The required `target` query throws if read before the view exists, so loading waits for the
    // first render.
    afterNextRender(() => void this.load());
    this.destroyRef.onDestroy(() => {
      // Logging comes first because it reads the position from the video element, and destroying
      // the stream detaches that element.
      if (this.isViewStarted && !this.isViewEnded) {
        this.log();
      }
      this.viewport?.disconnect();
      this.stream?.destroy();
    });
  }

  protected checkIsViewStarted(): void {
    const { currentTime, duration } = this.video;
    // `||=` keeps the flag once it is set, so seeking back does not undo a view. A video of 30
    // seconds counts after second 7; one of 4.6 seconds counts from second 4, where both values
    // round down to 4. Before the duration is known it is NaN, which equals nothing.
    this.isViewStarted ||=
      currentTime > VIEW_MIN_SEC || (currentTime > 0 && Math.floor(currentTime) === Math.floor(duration));
  }

  protected unmute(): void {
    this.video.muted = false;
  }

  protected unmuteOnFullscreen(): void {
    // The event also fires on leaving fullscreen; then the element is no longer this video and the
    // sound stays as it is.
    if (document.fullscreenElement === this.video) {
      this.unmute();
    }
  }

  private get video(): HTMLVideoElement {
    return this.target().nativeElement;
  }

  /** Some browsers play streams by themselves, and every browser plays plain files. */
  private async load(): Promise<void> {
    // The ending has to close the address or stand before a query: `a.mp4?x=1` matches,
    // `a.mp4/list.m3u8` does not.
    const isPlainFile = /\.(mp4|webm|mov|ogv)(\?|$)/i.test(this.src());
    if (isPlainFile || this.video.canPlayType('application/vnd.apple.mpegurl')) {
      this.video.src = this.src();
    } else {
      const { default: HlsPlayer } = await import('hls.js');
      // The component may be destroyed while the library loads. Its cleanup has then already run,
      // and a player created now would never be destroyed.
      if (this.destroyRef.destroyed) {
        return;
      }
      this.stream = new HlsPlayer();
      this.stream.loadSource(this.src());
      this.stream.attachMedia(this.video);
    }
    this.start();
  }

  private start(): void {
    if (!this.isPlayOnViewport()) {
      this.play();
      return;
    }
    // The observer also reports once soon after `observe`, so a player already in view starts
    // without any scrolling.
    this.viewport = new IntersectionObserver(([entry]) => this.followView(entry!.isIntersecting), {
      threshold: VISIBLE_PART,
    });
    this.viewport.observe(this.host);
  }

  private followView(isVisible: boolean): void {
    // Once played to its end, a video is not started again by scrolling back to it.
    if (isVisible && !this.isVideoPlayEnded) {
      this.play();
      return;
    }
    this.video.pause();
    if (this.isViewStarted) {
      this.log();
      this.isViewEnded = true;
    }
  }

  /** Browsers may refuse to play with sound before the member has touched the page. */
  private play(): void {
    this.video.play().catch(() => undefined);
  }

  private log(): void {
    // `duration` is the position reached, in seconds, not the length of the video.
    const target = { videoId: this.videoId(), source: this.parentSource(), duration: this.video.currentTime };
    this.eventLogService.log('userend', 'video_view', { target, group_id: this.groupId() });
  }
}
