import { createCipheriv, createECDH, createHmac, createPrivateKey, randomBytes, sign } from 'node:crypto';
// A pair for developers' machines only; `scripts/local-settings.mjs` gives the client the public one.
import vapidKeys from './vapid-keys.json' with { type: 'json' };

export interface PushSubscription {
  endpoint: string;
  /** The browser's public key and secret, in Base64. */
  key: string;
  authSecret: string;
}

/** Sends a message through the browser maker's push service, encrypted for that browser (RFC 8291 and 8292). */
export function sendPush(subscription: PushSubscription, message: unknown): Promise<number> {
  const request = fetch(subscription.endpoint, {
    method: 'POST',
    headers: {
      TTL: '86400',
      'Content-Encoding': 'aes128gcm',
      'Content-Type': 'application/octet-stream',
      Authorization: `vapid t=${identification(subscription.endpoint)}, k=${vapidKeys.publicKey}`,
    },
    body: encrypt(subscription, Buffer.from(JSON.stringify(message))),
  });
  // Without the internet nobody gets a push, and nothing else breaks.
  return request.then(({ status }) => status).catch(() => 503);
}

function encrypt({ key, authSecret }: PushSubscription, message: Buffer): Uint8Array<ArrayBuffer> {
  const theirKey = Buffer.from(key, 'base64');
  const mine = createECDH('prime256v1');
  const myKey = mine.generateKeys();
  const salt = randomBytes(16);
  const shared = derive(
    Buffer.from(authSecret, 'base64'),
    mine.computeSecret(theirKey),
    Buffer.concat([Buffer.from('WebPush: info\0'), theirKey, myKey]),
    32,
  );
  const cipher = createCipheriv(
    'aes-128-gcm',
    derive(salt, shared, Buffer.from('Content-Encoding: aes128gcm\0'), 16),
    derive(salt, shared, Buffer.from('Content-Encoding: nonce\0'), 12),
  );
  const recordSize = Buffer.alloc(4);
  recordSize.writeUInt32BE(4096);
  // The byte 2 ends the last record.
  const body = [cipher.update(Buffer.concat([message, Buffer.from([2])])), cipher.final(), cipher.getAuthTag()];
  return Uint8Array.from(Buffer.concat([salt, recordSize, Buffer.from([myKey.length]), myKey, ...body]));
}

/** One step of HKDF, which is enough for up to 32 bytes. */
function derive(salt: Buffer, secret: Buffer, info: Buffer, length: number): Buffer {
  const extracted = createHmac('sha256', salt).update(secret).digest();
  return createHmac('sha256', extracted)
    .update(Buffer.concat([info, Buffer.from([1])]))
    .digest()
    .subarray(0, length);
}

/** A signed note that tells the push service who sends. */
function identification(endpoint: string): string {
  const encode = (part: object): string => Buffer.from(JSON.stringify(part)).toString('base64url');
  const claims = {
    aud: new URL(endpoint).origin,
    exp: Math.floor(Date.now() / 1000) + 12 * 3600,
    sub: 'mailto:alumni@larkmoor.example',
  };
  const text = `${encode({ typ: 'JWT', alg: 'ES256' })}.${encode(claims)}`;
  const [x, y] = [vapidKeys.publicKey].flatMap((key) => {
    const bytes = Buffer.from(key, 'base64url');
    return [bytes.subarray(1, 33), bytes.subarray(33)].map((half) => half.toString('base64url'));
  });
  const key = createPrivateKey({ format: 'jwk', key: { kty: 'EC', crv: 'P-256', x, y, d: vapidKeys.privateKey } });
  return `${text}.${sign('sha256', Buffer.from(text), { key, dsaEncoding: 'ieee-p1363' }).toString('base64url')}`;
}
