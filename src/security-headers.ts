/** What browsers are told of scripts, styles and pictures: hundreds of them make up a page, so it is little. */
export const fileHeaders = { 'X-Content-Type-Options': 'nosniff' };

/** What they are told of every page. `frameAncestors` names the sites that may show the client in a frame. */
export const securityHeaders = (frameAncestors = "'none'"): Record<string, string> => ({
  'Content-Security-Policy': `frame-ancestors ${frameAncestors}; object-src 'none'; base-uri 'self'`,
  ...fileHeaders,
  'Referrer-Policy': 'strict-origin-when-cross-origin',
  // Providers' sign-in windows stay connected to the page that opened them.
  'Cross-Origin-Opener-Policy': 'same-origin-allow-popups',
});
