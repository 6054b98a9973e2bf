import { AppConstants } from '../../../core/environment/app-constants';

/** What a stored credential is. The numbers are the back end's. */
export enum ExternalCredentialKey {
  ApiKey = 0,
  ApiSecret = 1,
  Account = 2,
  Client = 3,
  Secret = 4,
}

export enum ExternalCredentialType {
  Zoom = 0,
}

/** One credential as the back end stores it. */
export interface ExternalCredential {
  /** All zeros while it is not stored. */
  id: string;
  key: ExternalCredentialKey;
  value: string;
  type: ExternalCredentialType;
}

/** The platform's account with the provider of video meetings, with the ids of its three credentials. */
export interface VideoIntegration {
  accountId: string;
  account: string;
  clientId: string;
  client: string;
  secretId: string;
  secret: string;
}

const { emptyGuid, emptyPassword } = AppConstants;

export const emptyVideoIntegration: VideoIntegration = {
  accountId: emptyGuid,
  account: '',
  clientId: emptyGuid,
  client: '',
  secretId: emptyGuid,
  secret: '',
};

/** A stored secret never leaves the back end: a mask stands in its place. Half a set counts as none. */
export function toVideoIntegration(credentials: readonly ExternalCredential[] | null): VideoIntegration {
  const find = (wanted: ExternalCredentialKey) => credentials?.find(({ key }) => key === wanted);
  const account = find(ExternalCredentialKey.Account);
  const client = find(ExternalCredentialKey.Client);
  const secret = find(ExternalCredentialKey.Secret);
  return account?.value && client?.value && secret
    ? {
        accountId: account.id,
        account: account.value,
        clientId: client.id,
        client: client.value,
        secretId: secret.id,
        secret: emptyPassword,
      }
    : emptyVideoIntegration;
}

export function toExternalCredentials(integration: VideoIntegration): ExternalCredential[] {
  const { accountId, account, clientId, client, secretId, secret } = integration;
  const type = ExternalCredentialType.Zoom;
  return [
    { id: accountId, key: ExternalCredentialKey.Account, value: account, type },
    { id: clientId, key: ExternalCredentialKey.Client, value: client, type },
    { id: secretId, key: ExternalCredentialKey.Secret, value: secret, type },
  ];
}

export function isStored({ accountId, clientId, secretId }: VideoIntegration): boolean {
  return [accountId, clientId, secretId].every((id) => id && id !== emptyGuid);
}
