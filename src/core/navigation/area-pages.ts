import { type EnvironmentProviders, inject, provideEnvironmentInitializer, Service, signal } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { pathOf } from './page-address';

/** The areas of the application by address. The frames name them: the first page does without. */
@Service()
export class AreaPages {
  readonly routes = signal<Routes>([{ path: '**' }]);
}

/** For the routes of a frame. */
export const provideAreaPages = (areas: Routes): EnvironmentProviders =>
  provideEnvironmentInitializer(() => inject(AreaPages).routes.set(areas));

/** Tells whether an address leads to a page. Menus, tabs and buttons leave out what leads nowhere. */
export function injectPageCheck(): (address: string) => boolean {
  const areaPages = inject(AreaPages);
  return (address) => leadsToPage(areaPages.routes(), pathOf(address).split('/').filter(Boolean));
}

function leadsToPage(routes: Routes, segments: readonly string[]): boolean {
  return routes.some((route) => {
    const parts = (route.path ?? '').split('/').filter(Boolean);
    if (!parts.every((part, index) => isMatch(part, segments[index]))) {
      return false;
    }
    const rest = segments.slice(parts.length);
    return route.children ? leadsToPage(route.children, rest) : rest.length === 0 || knowsMore(route, parts);
  });
}

const isMatch = (part: string, segment: string | undefined): boolean =>
  part === '**' || (segment !== undefined && (part === segment || part.startsWith(':')));

/** What lies below an area is known once the area has loaded; until then every address below it counts. */
const knowsMore = (route: Route, parts: readonly string[]): boolean =>
  parts.includes('**') || (parts.length > 0 && Boolean(route.loadChildren));
