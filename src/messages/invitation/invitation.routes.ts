import { inject } from '@angular/core';
import { Router, type Routes } from '@angular/router';
import { InviteMessageComponent } from './invite-message.component';

export const invitationRoutes: Routes = [
  {
    path: '',
    title: 'sendInvitation',
    component: InviteMessageComponent,
    canActivate: [
      ({ paramMap }) => Number.parseInt(paramMap.get('id') ?? '', 10) > 0 || inject(Router).parseUrl('/errors/404'),
    ],
  },
];
