import { DOCUMENT } from '@angular/common';
import { computed, inject, Service, signal } from '@angular/core';
import { MemberScope } from '../../core/member/member-scope';
import type { MentorshipItemForSelect } from '../../core/offers/mentorship-items-for-select';
import type { RegistrationEntry } from '../../core/registration/registration-entry';
import type { RegisterStep, RegistrationStep } from '../../core/registration/registration-step';
import type { AdditionalSetting } from '../../core/settings/additional-setting';
import { TabStorage } from '../../core/storage/tab-storage.service';
import type { EducationAnswers } from '../../shared/education/education-row';
import type { CroppedImageData } from '../../shared/files/cropped-image';
import type { KnownProfile } from './advanced-profile/known-profile';
import type { LinkedinPerson } from './linkedin-person';

/** What was typed and chosen in the first step. */
export interface BasicProfileAnswers {
  form: { firstName: string; lastName: string; email: string; isAgreed: boolean };
  personal: EducationAnswers;
  degrees: readonly EducationAnswers[];
  interests: EducationAnswers;
}

/** A registration on its way: who it is, and what was entered so far. */
export interface RegistrationDraft {
  /** Unset until the person has an account. */
  memberId?: number;
  /** The address at which the registration was opened; the legal pages lead back to it. */
  url?: string;
  /** With which provider the person came. */
  entry?: RegistrationEntry;
  linkedinPerson?: LinkedinPerson;
  /** Where the mail went that confirms the address. */
  confirmation?: { email: string; userId: number | null };
  step?: RegistrationStep;
  userTypes: readonly number[];
  picture?: CroppedImageData;
  basicProfile?: BasicProfileAnswers;
  advancedProfile?: KnownProfile;
  offers?: readonly MentorshipItemForSelect[];
  wishes?: readonly MentorshipItemForSelect[];
  subscriptions?: readonly AdditionalSetting[];
}

const KEY = 'registration';

/**
 * What the steps of a registration share. The tab keeps it over a reload, which a phone does by itself; it ends with the
 * registration, and nobody goes on with what another person entered.
 */
@Service()
export class RegistrationState {
  private readonly tabStorage = inject(TabStorage);
  private readonly record = signal<RegistrationDraft>(this.tabStorage.read(KEY) ?? { userTypes: [] });

  readonly draft = this.record.asReadonly();
  readonly selectedUserTypes = computed(() => this.record().userTypes);
  readonly registerSteps = signal<readonly RegisterStep[]>([]);
  /** They come back with the page, but are never stored. */
  passwords?: { password: string; confirmPassword: string };

  constructor() {
    inject(MemberScope).ended$.subscribe(() => this.clear());
    const keep = () => this.keep();
    const document = inject(DOCUMENT);
    document.addEventListener('visibilitychange', keep);
    document.defaultView?.addEventListener('pagehide', keep);
  }

  update(change: Partial<RegistrationDraft>): void {
    this.record.update((draft) => ({ ...draft, ...change }));
  }

  /** Starts afresh unless the draft is this person's own; visitors have no id. */
  continueFor(memberId: number | undefined): void {
    if (this.record().memberId !== memberId) {
      this.clear();
      this.update({ memberId });
    }
  }

  clear(): void {
    this.registerSteps.set([]);
    this.record.set({ userTypes: [] });
    this.passwords = undefined;
  }

  /** A photo may be more than the browser has room for: the answers count. */
  private keep(): void {
    const draft = this.record();
    if (!this.tabStorage.write(KEY, draft)) {
      this.tabStorage.write(KEY, { ...draft, picture: undefined });
    }
  }
}
