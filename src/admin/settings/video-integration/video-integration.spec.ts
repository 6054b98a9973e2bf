/*
 * Checks the way from the back end's list of credentials to the form's flat shape and back, and
 * which answers count as nothing stored.
 */
import { AppConstants } from '../../../core/environment/app-constants';
import {
  emptyVideoIntegration,
  type ExternalCredential,
  ExternalCredentialKey,
  isStored,
  toExternalCredentials,
  toVideoIntegration,
} from './video-integration';

describe('video integration', () => {
  const { Account, Client, Secret } = ExternalCredentialKey;
  // The id is built from the key, so a value sent back under the wrong id would show.
  const credential = (key: ExternalCredentialKey, value: string): ExternalCredential => ({
    id: `id-${key}`,
    key,
    value,
    type: 0,
  });
  // The secret comes first on purpose here: `slice(1)` below drops exactly that one.
  const stored = [credential(Secret, 'hidden'), credential(Account, 'a'), credential(Client, 'c')];

  it('finds the credentials in any order, masks the secret, and sends them under their ids', () => {
    const integration = toVideoIntegration(stored);
    expect(integration).toMatchObject({ account: 'a', client: 'c', secret: AppConstants.emptyPassword });
    expect(isStored(integration)).toBe(true);
    expect(toExternalCredentials({ ...integration, secret: 's' })).toEqual([
      credential(Account, 'a'),
      credential(Client, 'c'),
      credential(Secret, 's'),
    ]);
  });

  // The empty account still has its id, so this row shows that a missing value alone voids the
  // whole set.
  it.each([
    ['no answer', null],
    ['no secret', stored.slice(1)],
    ['an empty account', [stored[0]!, credential(Account, ''), stored[2]!]],
  ])('takes %s for nothing stored', (_, answer) => {
    expect(toVideoIntegration(answer)).toEqual(emptyVideoIntegration);
    expect(isStored(toVideoIntegration(answer))).toBe(false);
  });
});
