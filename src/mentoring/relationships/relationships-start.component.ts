import { Component, effect, inject, untracked } from '@angular/core';
import { NoRelationshipsComponent } from './no-relationships.component';
import { UserMentoringService } from './user-mentoring.service';

/** The relationships without a tab in the address: leads on to the first one, and tells who has none how to begin. */
@Component({
  selector: 'relationships-start',
  imports: [NoRelationshipsComponent],
  template: `
    @if (mentoring.mentoringRequests()?.length === 0) {
      <no-relationships titleKey="noRelationshipsYet" />
    }
  `,
})
export class RelationshipsStartComponent {
  protected readonly mentoring = inject(UserMentoringService);

  constructor() {
    this.mentoring.load();
    effect(() => {
      if (this.mentoring.statuses().length) {
        untracked(() => this.mentoring.openFirstStatus());
      }
    });
  }
}
