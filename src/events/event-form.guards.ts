import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { catchError, map, of } from 'rxjs';
import { injectGroupData } from '../core/groups/group-data';
import { GroupHeaderService } from '../core/groups/group-header.service';
import { UsersService } from '../core/member/users.service';
import { RedirectHomeService } from '../core/navigation/redirect-home.service';
import { ZnAuthService } from '../core/sign-in/zn-auth.service';
import { EventsService } from './services/events.service';

/** Keeps the form of events for members who may post some, here in the group or on the portal. */
export const postEventsGuard: CanActivateFn = (_route, { url }) => {
  const rights = injectGroupData()() ? inject(GroupHeaderService) : inject(ZnAuthService);
  return rights.hasPermissionForAction('createevents') || inject(RedirectHomeService).homeOf(url);
};

/** Opens the form of an event (`eventId`) to whoever may change it. */
export const eventEditPermissionGuard: CanActivateFn = ({ paramMap }) => {
  const eventsService = inject(EventsService);
  const id = Number(paramMap.get('eventId') || NaN);
  const notFound = inject(Router).parseUrl('/errors/404');
  if (Number.isNaN(id)) {
    return notFound;
  }
  return (
    eventsService.editableEventId() === id ||
    inject(UsersService).currentUser()?.isSchoolAdmin ||
    eventsService.isAllowedToEdit(id).pipe(
      map((isAllowed) => isAllowed || notFound),
      // The gateway has told the member.
      catchError(() => of(false)),
    )
  );
};
