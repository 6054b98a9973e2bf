import { inject, Service, signal } from '@angular/core';
import { MemberScope } from '../member/member-scope';
import type { RegistrationEntry } from './registration-entry';
import { type RegisterStep, type RegistrationStep } from './registration-step';

export interface LinkedinPerson {
  firstName?: string;
  lastName?: string;
  emailAddress?: string;
  pictureUrl?: string;
  publicProfileUrl?: string;
  positions?: { values?: { company?: { name?: string }; title?: string }[] };
  currentPosition?: { company?: { name?: string }; title?: string };
  summary?: string;
}

/** What the later steps handed over last, to be shown again when somebody goes back. */
export type RegistrationLastData = Partial<Record<RegistrationStep, unknown>>;

/** What the steps of a registration share. It ends with the registration: the next person starts afresh. */
@Service()
export class RegistrationState {
  readonly registerSteps = signal<readonly RegisterStep[]>([]);
  readonly selectedUserTypes = signal<readonly number[]>([]);
  /** The address at which the registration was opened; the legal pages lead back to it. */
  registrationUrl?: string;
  registrationLastData: RegistrationLastData = {};
  /** What was typed into the first step, and with which provider the person came. */
  registerForm?: Record<string, unknown>;
  entry?: RegistrationEntry;
  linkedinPerson?: LinkedinPerson;

  constructor() {
    inject(MemberScope).ended$.subscribe(() => this.clear());
  }

  saveRegistrationLastData(step: RegistrationStep, model: unknown): void {
    this.registrationLastData = { ...this.registrationLastData, [step]: model };
  }

  clear(): void {
    this.registerSteps.set([]);
    this.selectedUserTypes.set([]);
    this.registrationUrl = undefined;
    this.registrationLastData = {};
    this.registerForm = undefined;
    this.entry = undefined;
    this.linkedinPerson = undefined;
  }
}
