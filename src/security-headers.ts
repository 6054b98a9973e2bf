/** What browsers are told of every answer. `frameAncestors` names the sites that may show the client in a frame. */
export const securityHeaders = (frameAncestors = "'self'"): Record<string, string> => ({
  'Content-Security-Policy': `frame-ancestors ${frameAncestors}; object-src 'none'; base-uri 'self'`,
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'strict-origin-when-cross-origin',
  // Providers' sign-in windows stay connected to the page that opened them.
  'Cross-Origin-Opener-Policy': 'same-origin-allow-popups',
});
