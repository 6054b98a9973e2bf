/* The client's service worker: caching and showing push messages are the framework's part. */

/* What the framework's part keeps: the files that ngsw-config.json names. */
const KEPT_FILES = /^\/([^/]+\.(css|js)|(assets|media)\/.+|offline\.html)$/;

/*
 * A browser may end a worker after half a minute, together with every answer that still comes through it. So whatever is
 * not kept goes past: live events, uploads, downloads, and files that are opened as a page.
 */
self.addEventListener('fetch', (event) => {
  const { method, mode, url } = event.request;
  const { origin, pathname } = new URL(url);
  const isPage = mode === 'navigate' && !/\.\w+$/.test(pathname);
  if (isPage) {
    // Pages come from the server. The framework's part would answer with an error of the browser's where there is none.
    event.respondWith(fetch(event.request).catch(() => caches.match('/offline.html')));
  }
  if (isPage || method !== 'GET' || origin !== self.location.origin || !KEPT_FILES.test(pathname)) {
    event.stopImmediatePropagation();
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
