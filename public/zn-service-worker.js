/* The client's service worker: caching and showing push messages are the framework's part. */
importScripts('./ngsw-worker.js');

/* A notification may carry a path of the client to open. */
self.addEventListener('notificationclick', (event) => {
  console.log('Notification details: ', event.notification);
  const url = event.notification.data?.url;
  if (url && self.clients.openWindow) {
    event.waitUntil(self.clients.openWindow(self.registration.scope + url));
  }
});
