import { convertToParamMap } from '@angular/router';
import { readRegistrationEntry } from './read-registration-entry';

describe('readRegistrationEntry', () => {
  it('takes the data that an outside sign-in leaves', () => {
    const fragment =
      '&provider=Google&access_token=abc&provider_key=k%2B1&firstName=Ana+Mar%C3%ADa&photoUrl=https%3A%2F%2Fp%2Fa%3Fx%3D1&ext=2&hash=3&usertypes=Alumni,Student&check=c%3D';
    expect(readRegistrationEntry(convertToParamMap({}), fragment)).toMatchObject({
      provider: 'Google',
      accessToken: 'abc',
      providerKey: 'k+1',
      firstName: 'Ana María',
      pictureUrl: 'https://p/a?x=1&ext=2&hash=3',
      userTypeTitles: ['Alumni', 'Student'],
      check: 'c=',
    });
  });

  it('takes no picture from a link that no provider has answered', () => {
    const entry = readRegistrationEntry(convertToParamMap({}), '&photoUrl=https%3A%2F%2Fp%2Fa');
    expect(entry.pictureUrl).toBe('');
  });

  it.each([
    ['nothing at all', {}, null, 'email', ''],
    [
      'an invitation',
      { provider: 'adminInvite', email: 'a@b.example', invitedCode: 'x' },
      null,
      'adminInvite',
      'a@b.example',
    ],
    ['a key without a provider', {}, '&provider_key=1', 'email', ''],
    ['a route provider', { provider: 'email' }, '', 'email', ''],
  ])('understands %s', (_, params, fragment, provider, email) => {
    expect(readRegistrationEntry(convertToParamMap(params), fragment)).toMatchObject({ provider, email });
  });
});
