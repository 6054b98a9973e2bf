/** Hides what was pointed at. After a finger is lifted it can still be read, until the next touch. */
export function onceLeft({ pointerType }: PointerEvent, hide: () => void): void {
  if (pointerType === 'mouse') {
    hide();
  } else {
    // Before the chart that is touched next shows its own.
    addEventListener('pointerdown', hide, { capture: true, once: true });
  }
}
