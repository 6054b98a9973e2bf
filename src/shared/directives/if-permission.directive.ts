import { Directive, TemplateRef, ViewContainerRef, effect, inject, input, untracked } from '@angular/core';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/** Draws its template only for members who hold every named permission. */
@Directive({ selector: '[znIfPermission]' })
export class IfPermissionDirective {
  private readonly znAuthService = inject(ZnAuthService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly container = inject(ViewContainerRef);

  readonly znIfPermission = input<string | readonly string[] | null>();
  /** Asks for the rights in the group on show in place of the portal's. */
  readonly groupId = input<number | null>(null, { alias: 'znIfPermissionGroupId' });

  constructor() {
    effect(() => {
      const isAllowed = this.hasPermission(this.znIfPermission());
      untracked(() => {
        if (!isAllowed) {
          this.container.clear();
        } else if (!this.container.length) {
          this.container.createEmbeddedView(this.template);
        }
      });
    });
  }

  private hasPermission(permission: string | readonly string[] | null | undefined): boolean {
    if (!permission?.length || this.znAuthService.isSchoolAdmin()) {
      return true;
    }
    const source = this.groupId() ? this.groupHeaderService : this.znAuthService;
    return [permission].flat().every((name) => source.hasPermissionForAction(name));
  }
}
