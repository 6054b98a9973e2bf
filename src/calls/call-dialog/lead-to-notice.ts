/**
 * For a notice that stays for a short while, on a page that may have no end: the next press of Tab leads from wherever
 * the member is to its buttons, and past them back. Answers what ends this.
 */
export function leadToNotice(notice: HTMLElement): () => void {
  const { ownerDocument: document } = notice;
  /** The buttons come right after it. */
  let before: HTMLElement | null = null;
  const step = (event: KeyboardEvent): void => {
    const focused = document.activeElement as HTMLElement;
    if (event.key !== 'Tab' || event.ctrlKey || event.defaultPrevented || focused === document.body) {
      return;
    }
    if (!event.shiftKey && !before?.isConnected && !notice.contains(focused)) {
      before = focused;
    }
    const stops = [before, ...notice.querySelectorAll('button')];
    const index = stops.indexOf(focused);
    if (index >= 0) {
      const next = stops[index + (event.shiftKey ? -1 : 1)];
      // Past the last button the browser goes on from where the member was.
      (next ?? before)?.focus();
      if (next === document.activeElement) {
        event.preventDefault();
      }
    }
  };
  document.addEventListener('keydown', step);
  return () => {
    document.removeEventListener('keydown', step);
    if (notice.contains(document.activeElement)) {
      before?.focus();
    }
  };
}
