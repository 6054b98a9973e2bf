/*
 * Checks what a registration draft survives and what ends it: a reload, an oversized photo, a
 * change of person and signing out. A reload is imitated by firing `pagehide` and then resetting
 * the test bed, so that the next injection builds a new state from session storage.
 */
import { TestBed } from '@angular/core/testing';
import { MemberScope } from '../../core/member/member-scope';
import { RegistrationState } from './registration-state';

describe('RegistrationState', () => {
  const form = { firstName: 'Nora', lastName: 'Lind', email: 'nora@post.example', isAgreed: true };
  const noAnswers = { texts: {}, dates: {}, choices: {} };
  const basicProfile = { form, personal: noAnswers, degrees: [noAnswers], interests: noAnswers };

  /** The page goes, and a new one starts in the same tab. */
  const reload = () => {
    // `update` changes only what is in memory; this event makes the state write it to the tab.
    dispatchEvent(new Event('pagehide'));
    TestBed.resetTestingModule();
    return TestBed.inject(RegistrationState);
  };

  afterEach(() => sessionStorage.clear());

  it('brings back what was entered, without the passwords', () => {
    const state = TestBed.inject(RegistrationState);
    state.update({ basicProfile, userTypes: [2] });
    // Set on a field outside the draft, and only the draft is written.
    state.passwords = { password: 'Secret12!', confirmPassword: 'Secret12!' };
    const reloaded = reload();
    expect(reloaded.draft()).toEqual({ basicProfile, userTypes: [2] });
    expect(reloaded.passwords).toBeUndefined();
    expect(JSON.stringify(sessionStorage)).not.toContain('Secret');
  });

  it('goes on without a photo that is too large to be kept', () => {
    // The picture holds this text twice, 24 million characters in all. The first write fails, and
    // the state writes again without the picture.
    const dataUrl = 'x'.repeat(12_000_000);
    const picture = { dataUrl, base64: dataUrl, fileName: 'me.png', mimeType: 'image/png' };
    TestBed.inject(RegistrationState).update({ basicProfile, picture });
    expect(reload().draft()).toEqual({ basicProfile, userTypes: [] });
  });

  it('keeps nothing for another person', () => {
    TestBed.inject(RegistrationState).update({ memberId: 5, basicProfile });
    const reloaded = reload();
    // The id matches the stored one, so the draft stays; the 6 below does not, and leaves only the
    // new id and an empty choice of user types.
    reloaded.continueFor(5);
    expect(reloaded.draft().basicProfile).toEqual(basicProfile);
    reloaded.continueFor(6);
    expect(reloaded.draft()).toEqual({ memberId: 6, userTypes: [] });
  });

  it('leaves nothing in the tab after signing out, also where nobody has opened the registration since', () => {
    TestBed.inject(RegistrationState).update({ basicProfile });
    dispatchEvent(new Event('pagehide'));
    TestBed.resetTestingModule();
    // The registration state is not injected after the reset, so the stored draft has to go
    // without a new instance of it.
    TestBed.inject(MemberScope).end();
    expect(sessionStorage).toHaveLength(0);
  });
});
