/** Key pair of the local platform, for web push on a developer’s machine only. The client gets the public one. */
export const vapidKeys = {
  publicKey: 'BDFrVdCyuHjZBJOcDgDN63icbLA4oBamc__YQ06k3y7Bbll6vWEAiJrLS_d9euO3kuZ_W4NfFPG51hxWwq_Vfog',
  privateKey: '3M5WOlVjrk0erCkL1GP2MonrFeyX6sfZCiljInXHzL4',
};
