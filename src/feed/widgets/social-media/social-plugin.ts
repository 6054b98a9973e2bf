import { afterRenderEffect, ElementRef, inject } from '@angular/core';
import { ScriptLoader, type ScriptElementOptions } from '../../../core/browser/script-loader';

/**
 * Lets the script of a social network turn the marked element inside this component into its own view, anew for each
 * address. Without the script the link that stands there remains.
 */
export function socialPlugin(
  address: () => string,
  script: string,
  show: (element: HTMLElement) => void,
  options?: ScriptElementOptions,
): void {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const scriptLoader = inject(ScriptLoader);
  afterRenderEffect(() => {
    if (address() && script) {
      scriptLoader.load(script, options).then(
        () => show(element),
        () => undefined,
      );
    }
  });
}
