/* The client's service worker: caching and showing push messages are the framework's part. */

/* Pages come from the server. The framework's part would answer with an error of the browser's where there is none. */
self.addEventListener('fetch', (event) => {
  if (event.request.mode === 'navigate') {
    event.stopImmediatePropagation();
    event.respondWith(fetch(event.request).catch(() => caches.match('/offline.html')));
  }
});

importScripts('./ngsw-worker.js');

/* A notification may carry a path of the client to open. */
self.addEventListener('notificationclick', (event) => {
  console.log('Notification details: ', event.notification);
  const url = event.notification.data?.url;
  if (url && self.clients.openWindow) {
    event.waitUntil(self.clients.openWindow(self.registration.scope + url));
  }
});
