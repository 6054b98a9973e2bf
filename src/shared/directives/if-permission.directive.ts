/*
 * Keeps one embedded view in step with the member's rights. An effect works out whether the
 * content is allowed, then creates or clears the view; a change of the names or of the group id
 * that it read runs it again.
 */
import { Directive, TemplateRef, ViewContainerRef, effect, inject, input, untracked } from '@angular/core';
import type { Right } from '../../core/permissions/right';
import { RightsService } from '../../core/permissions/rights.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/** Draws its template only for members who hold every named permission. */
@Directive({ selector: '[znIfPermission]' })
export class IfPermissionDirective {
  private readonly znAuthService = inject(ZnAuthService);
  private readonly rights = inject(RightsService);
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly container = inject(ViewContainerRef);

  readonly znIfPermission = input<Right | readonly Right[] | null>();
  /** Asks for the rights in the group on show in place of the portal's. */
  readonly groupId = input<number | null>(null, { alias: 'znIfPermissionGroupId' });

  constructor() {
    effect(() => {
      const isAllowed = this.hasPermission(this.znIfPermission());
      // Signals read while the view is being created must not become dependencies of this effect.
      untracked(() => {
        if (!isAllowed) {
          this.container.clear();
        } else if (!this.container.length) {
          this.container.createEmbeddedView(this.template);
        }
      });
    });
  }

  private hasPermission(permission: Right | readonly Right[] | null | undefined): boolean {
    // Without names there is nothing to refuse, and an administrator passes whatever is asked, in
    // a group too.
    if (!permission?.length || this.znAuthService.isSchoolAdmin()) {
      return true;
    }
    // Wraps a single name into a list: `'jobs'` becomes `['jobs']`, while a list stays flat. One
    // missing right is enough to refuse.
    return [permission].flat().every((right) => this.rights.may(right, this.groupId()));
  }
}
