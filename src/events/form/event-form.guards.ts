import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  type CanActivateFn,
  type GuardResult,
  RedirectCommand,
  type ResolveFn,
  Router,
} from '@angular/router';
import { map, type Observable } from 'rxjs';
import { addressOfGroup, injectGroupData } from '../../core/groups/group-data';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { injectOrStay } from '../../core/guards/or-stay';
import { orElse } from '../../core/helpers/or-else';
import { UsersService } from '../../core/member/users.service';
import { RedirectHomeService } from '../../core/navigation/redirect-home.service';
import { RightsService } from '../../core/permissions/rights.service';
import type { EventDetails } from '../model/event-details';
import { mayPostEvents } from '../model/may-post-events';
import { EventsService } from '../services/events.service';

const eventId = ({ paramMap }: ActivatedRouteSnapshot): number => Number(paramMap.get('eventId'));

/** Lets those post events who may do so, on the platform or in the group. */
export const eventCreateGuard: CanActivateFn = (_route, { url }) => {
  const group = injectGroupData()();
  const rights = inject(RightsService);
  if (!group) {
    return mayPostEvents(rights, group) || inject(RedirectHomeService).homeOf(url);
  }
  const home = inject(Router).parseUrl(`${addressOfGroup(group)}/events`);
  return inject(GroupHeaderService)
    .getGroupHeaderData(group.groupId)
    .pipe(
      map(() => mayPostEvents(rights, group) || home),
      orElse(home),
    );
};

/** Lets those change an event who may do so. */
@Service()
export class EventEditPermissionGuard implements CanActivate {
  private readonly eventsService = inject(EventsService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);
  private readonly orStay = injectOrStay();

  canActivate(route: ActivatedRouteSnapshot): GuardResult | Observable<GuardResult> {
    const id = eventId(route);
    const notFound = this.router.parseUrl('/errors/404');
    if (Number.isNaN(id)) {
      return notFound;
    }
    if (this.eventsService.editableEventId() === id || this.currentUser()?.isSchoolAdmin) {
      return true;
    }
    return this.eventsService.isAllowedToEdit(id).pipe(
      map((isAllowed) => isAllowed || notFound),
      this.orStay,
    );
  }
}

export const editedEventResolver: ResolveFn<EventDetails> = (route) => {
  const errorPage = (page: number) => new RedirectCommand(router.parseUrl(`/errors/${page}`));
  const router = inject(Router);
  return inject(EventsService)
    .getEvent(eventId(route), injectGroupData()()?.groupId)
    .pipe(
      map((event) => (event.id ? event : errorPage(404))),
      orElse(errorPage(500)),
    );
};
