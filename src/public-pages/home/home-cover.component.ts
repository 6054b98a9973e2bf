import { DOCUMENT } from '@angular/common';
import { Component, computed, effect, inject, signal } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { WelcomeService } from '../../core/registration/welcome.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { RtlDirective } from '../../shared/directives/rtl.directive';
import { TranslateDirective } from '../../shared/directives/translate.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** How long a slide stands, the fade into it included. */
const SLIDE_MILLISECONDS = 5000;
const SWIPE_PIXELS = 50;

interface HomeSlide {
  img: string;
  h1: string;
  button: string;
}

/** The pictures and words that greet a visitor. They change by themselves until the visitor takes over. */
@Component({
  selector: 'home-cover',
  imports: [RtlDirective, TranslateDirective, TranslatePipe],
  templateUrl: './home-cover.component.html',
  styleUrl: './home-cover.component.scss',
})
export class HomeCoverComponent {
  private readonly document = inject(DOCUMENT);
  private readonly znApiService = inject(ZnApiService);
  private readonly mobileService = inject(MobileService);
  private readonly welcomeService = inject(WelcomeService);
  private readonly eventLogService = inject(EventLogService);

  private readonly isPlaying = signal(!this.prefersStillness());
  private readonly chosen = signal(0);
  private touchStart = 0;

  /** The first slide stands there since before the client ran, so only others arrive. */
  protected readonly hasMoved = signal(false);

  /** A phone shows one picture, its own if there is one, with the first slide's words. These greet without a picture, too. */
  protected readonly slides = computed<HomeSlide[]>(() => {
    const { homeSliderImageUrls, mobileCoverUrl } = this.znApiService;
    const [first = '', ...others] = homeSliderImageUrls;
    const images = this.mobileService.isUpright() ? [mobileCoverUrl || first] : [first, ...others];
    return images.map((img, index) => ({ img, h1: `HomeSlider${index + 1}`, button: `HomeSliderButton${index + 1}` }));
  });
  /** A window that becomes narrow has fewer slides. */
  protected readonly active = computed(() => Math.min(this.chosen(), this.slides().length - 1));

  constructor() {
    effect((onCleanup) => {
      if (this.isPlaying() && this.slides().length > 1) {
        const interval = setInterval(() => this.move(1), SLIDE_MILLISECONDS);
        onCleanup(() => clearInterval(interval));
      }
    });
  }

  /** Whoever uses the cover keeps the slide in view, and the button that has the focus with it. */
  protected stop(): void {
    this.isPlaying.set(false);
  }

  /** Not every browser gives a clicked button the focus. */
  protected choose(index: number): void {
    this.stop();
    this.show(index);
  }

  protected onTouchStart(event: TouchEvent): void {
    this.touchStart = event.touches[0]?.clientX ?? 0;
  }

  protected onTouchEnd(event: TouchEvent): void {
    const distance = (event.changedTouches[0]?.clientX ?? 0) - this.touchStart;
    if (Math.abs(distance) > SWIPE_PIXELS) {
      const isRightToLeft = this.document.documentElement.dir === 'rtl';
      this.stop();
      this.move(distance < 0 === isRightToLeft ? -1 : 1);
    }
  }

  protected buttonClick(event: Event): void {
    const button = event.currentTarget as HTMLElement;
    this.welcomeService.setShowGetStarted(button);
    const type = button.innerText.toLowerCase();
    this.eventLogService.log('userend', 'landing_registration_button_click', { type }, true);
  }

  private move(step: number): void {
    const { length } = this.slides();
    this.show((this.active() + step + length) % length);
  }

  private show(index: number): void {
    this.hasMoved.set(true);
    this.chosen.set(index);
  }

  private prefersStillness(): boolean {
    return this.document.defaultView?.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? true;
  }
}
