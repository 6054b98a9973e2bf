import { DOCUMENT, inject } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { LayersService } from './layers.service';
import { RoutingStateService } from './routing-state.service';

/** For a form that has been saved: leads on to another page, which takes its place. The way back would find it empty. */
export function injectLeadOn(): (address: string | UrlTree) => Promise<void> {
  const router = inject(Router);
  const layersService = inject(LayersService);
  const routingState = inject(RoutingStateService);
  const { history } = inject(DOCUMENT).defaultView!;
  const depth = () => (history.state as { layers?: number } | null)?.layers ?? 0;

  const leave = async (address: string | UrlTree) => {
    if (await router.navigateByUrl(address, { replaceUrl: true })) {
      // A new entry cuts off those of the form that still lie ahead, and serves what has stayed open.
      layersService.add(() => undefined)();
      routingState.leaveOutForm();
    }
  };

  return (address) =>
    depth()
      ? new Promise((resolve) => {
          // Dialogs and menus have left entries of their own above that of the form. One that is still open stays so.
          const end = layersService.add(() => {
            end();
            const left = leave(address);
            resolve(left);
            return left;
          });
          history.go(-depth());
        })
      : leave(address);
}
