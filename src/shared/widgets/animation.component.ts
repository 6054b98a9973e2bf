import { afterRenderEffect, Component, ElementRef, inject, input } from '@angular/core';

/** Plays an animation file. The player is loaded with the first animation that is shown. */
@Component({
  selector: 'zn-animation',
  template: '',
  styles: `
    :host {
      display: block;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class AnimationComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly path = input.required<string>();
  readonly loop = input(false);

  constructor() {
    afterRenderEffect((onCleanup) => {
      const options = { container: this.host, path: this.path(), loop: this.loop() };
      let stop: (() => void) | null = () => undefined;
      onCleanup(() => {
        stop?.();
        stop = null;
      });
      import('lottie-web/build/player/lottie_light').then(
        ({ default: player }) => {
          if (stop) {
            const isStill = prefersStillness();
            const animation = player.loadAnimation({ ...options, renderer: 'svg', autoplay: !isStill });
            if (isStill) {
              // Many begin with an empty picture.
              animation.addEventListener('DOMLoaded', () => animation.goToAndStop(animation.totalFrames - 1, true));
            }
            stop = () => animation.destroy();
          }
        },
        (error: unknown) => console.error('No animations:', error),
      );
    });
  }
}

const prefersStillness = () => matchMedia('(prefers-reduced-motion: reduce)').matches;
