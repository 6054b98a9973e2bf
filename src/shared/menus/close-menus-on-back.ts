import { OverlayContainer } from '@angular/cdk/overlay';
import { DestroyRef, inject } from '@angular/core';
import { LayersService } from '../../core/navigation/layers.service';

/**
 * Lets the browser's Back button close an open menu or calendar, which may fill the screen of a phone. For the frame of all
 * pages. They tell nobody that they open, so this looks at what comes in over the page.
 */
export function closeMenusOnBack(): void {
  const layers = inject(LayersService);
  const ends = new Map<Node, () => void>();
  const observer = new MutationObserver((changes) => {
    for (const { addedNodes, removedNodes } of changes) {
      removedNodes.forEach((overlay) => {
        ends.get(overlay)?.();
        ends.delete(overlay);
      });
      addedNodes.forEach((overlay) => {
        // A submenu has no backdrop, and closes with its menu.
        const backdrop = backdropOfMenu(overlay as HTMLElement);
        if (backdrop) {
          const end = layers.add(() => {
            // The menu takes a moment to fade out.
            end();
            backdrop.click();
          });
          ends.set(overlay, end);
        }
      });
    }
  });
  observer.observe(inject(OverlayContainer).getContainerElement(), { childList: true });
  inject(DestroyRef).onDestroy(() => {
    observer.disconnect();
    ends.forEach((end) => end());
  });
}

const backdropOfMenu = (overlay: HTMLElement): HTMLElement | null =>
  overlay.querySelector(':scope > .cdk-overlay-pane > :is([role="menu"], mat-datepicker-content)') &&
  overlay.querySelector<HTMLElement>('.cdk-overlay-backdrop');
