/*
 * Renders the directive in a small host component and compares the text that is left. The member's
 * own rights and those of the group come from two stubs that grant different names, so each row
 * shows which of them was asked. `RightsService` is not stubbed and takes part in the result.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import type { Right } from '../../core/permissions/right';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { IfPermissionDirective } from './if-permission.directive';

/**
 * In this syntax `groupId` is bound to the input whose alias is `znIfPermissionGroupId`.
 */
@Component({ imports: [IfPermissionDirective], template: `<p *znIfPermission="names(); groupId: groupId()">shown</p>` })
class HostComponent {
  readonly names = signal<Right | Right[] | undefined>(undefined);
  readonly groupId = signal<number | null>(null);
}

// Columns: description, names asked for, group id, whether the member is an administrator,
// expected text.
it.each<[string, Right | Right[], number | null, boolean, string]>([
  ['nothing', [], null, false, 'shown'],
  ['a permission the member has', 'jobs', null, false, 'shown'],
  ['one of two that the member lacks', ['jobs', 'events'], null, false, ''],
  ['the same, for an administrator', ['jobs', 'events'], null, true, 'shown'],
  ['what only the group grants', 'events', 3, false, 'shown'],
  ['what the group refuses', 'jobs', 3, false, ''],
])('shows content that asks for %s', (_, names, groupId, isSchoolAdmin, text) => {
  // Grants exactly one name: the member holds `jobs`, the group `events`. Asking for both without
  // a group therefore fails at `events`.
  const grants = (name: string) => ({ hasPermissionForAction: (action: string) => action === name });
  TestBed.configureTestingModule({
    providers: [
      { provide: ZnAuthService, useValue: { isSchoolAdmin: () => isSchoolAdmin, ...grants('jobs') } },
      { provide: GroupHeaderService, useValue: grants('events') },
    ],
  });
  const fixture = TestBed.createComponent(HostComponent);
  // Set before the first `detectChanges()`, so the directive starts with the row's values.
  fixture.componentInstance.names.set(names);
  fixture.componentInstance.groupId.set(groupId);
  fixture.detectChanges();
  expect((fixture.nativeElement as HTMLElement).textContent).toBe(text);
});
