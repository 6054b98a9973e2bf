import type { Routes } from '@angular/router';
import { MessageTemplatesCreateComponent } from './message-templates-create.component';
import { MessageTemplatesComponent } from './message-templates.component';

/** For the administration of the platform, and for that of the volunteer portal and its initiatives. */
export const templatesRoutes: Routes = [
  { path: '', title: 'templates', component: MessageTemplatesComponent },
  { path: 'create', title: 'createATemplate', component: MessageTemplatesCreateComponent },
];
