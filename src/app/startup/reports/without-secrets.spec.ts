/*
 * Runs withoutSecrets over whole addresses, each once in a nested object and once inside a
 * sentence in an array.
 */
import { withoutSecrets } from './without-secrets';

// In "code=a%2Fb%26c" the "%26" belongs to the value and goes with it, but in the address nested
// under "back" it ends the value, so "tab" stays. "zipcode" stays because a name must directly
// follow a separator.
it.each([
  ['https://a.example/login?code=se+cret&tab=1', 'https://a.example/login?code=-&tab=1'],
  ['https://a.example/feed#access_token=se.cret&expires=Mon', 'https://a.example/feed#access_token=-&expires=Mon'],
  ['https://a.example/out?back=%2Fsettings%3Fjwt%3Dse.cret', 'https://a.example/out?back=%2Fsettings%3Fjwt%3D-'],
  [
    'https://a.example/account/registration;provider=adminInvite;invitedCode=a%2Fb%2Bc;email=d',
    'https://a.example/account/registration;provider=adminInvite;invitedCode=-;email=d',
  ],
  ['https://a.example/login?code=a%2Fb%26c&tab=1', 'https://a.example/login?code=-&tab=1'],
  [
    'https://a.example/out?back=%2Flogin%3Fcode%3Da%252Fb%26tab%3D1',
    'https://a.example/out?back=%2Flogin%3Fcode%3D-%26tab%3D1',
  ],
  ['https://a.example/account/sync#userId=5&k=se.cret&kind=1', 'https://a.example/account/sync#userId=5&k=-&kind=1'],
  ['https://a.example/jobs?zipcode=12', 'https://a.example/jobs?zipcode=12'],
])('cleans %s', (address, clean) =>
  expect(withoutSecrets({ request: { url: address }, list: [`at ${address}`] })).toEqual({
    request: { url: clean },
    list: [`at ${clean}`],
  }),
);
