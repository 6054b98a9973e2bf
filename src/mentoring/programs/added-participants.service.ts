import { inject, Service, signal } from '@angular/core';
import { MemberScope } from '../../core/member/member-scope';
import type { MentoringProgramUser } from '../model/participant';

/** A page of those who are new in a program, and how many there are. */
export interface AddedParticipants {
  users: MentoringProgramUser[];
  totalCount: number;
}

/** Whom the last search has brought into a program, from the page that searched to the one that tells. */
@Service()
export class AddedParticipantsService {
  readonly added = signal<AddedParticipants | null>(null);

  constructor() {
    inject(MemberScope).ended$.subscribe(() => this.added.set(null));
  }
}
