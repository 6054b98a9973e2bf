/**
 * Makes three small pictures as SVG text. The wrapper sets a view of 240 by 160, and the
 * coordinates in the markup count in those units. Two of the pictures share a sheet of paper and
 * differ in the round badge on its lower right corner.
 */
const picture = (markup: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="160" viewBox="0 0 240 160">${markup}</svg>`;

/**
 * Has to come before the badge in the markup, because SVG paints in document order. The sheet ends
 * at x 170 while the badge reaches from 140 to 192, so it juts out. The third line of writing is
 * shorter and ends near 128, left of the badge.
 */
const sheet = `<rect x="70" y="16" width="100" height="128" rx="10" fill="#dfe8f2"/>
<g fill="none" stroke="#8aa4c0" stroke-width="6" stroke-linecap="round"><path d="M88 42h64M88 64h64M88 86h40"/></g>`;

/** A page that is ready. */
export const approvedPage = picture(`${sheet}<circle cx="166" cy="120" r="26" fill="#2e7d32"/>
<path d="m154 121 9 9 16-19" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`);

/** A page that nobody can open. */
export const lockedPage = picture(`${sheet}<circle cx="166" cy="120" r="26" fill="#b4493a"/>
<path d="M158 118v-7a8 8 0 0 1 16 0v7" fill="none" stroke="#fff" stroke-width="5"/><rect x="153" y="117" width="26" height="18" rx="4" fill="#fff"/>`);

/** Where the designer has its button to save. */
export const saveButton = picture(`<rect x="10" y="16" width="220" height="128" rx="10" fill="#f3f3f3"/>
<path d="M10 26a10 10 0 0 1 10-10h200a10 10 0 0 1 10 10v22H10z" fill="#fff"/>
<g fill="#d5d0c8"><rect x="22" y="25" width="34" height="14" rx="4"/><rect x="62" y="25" width="34" height="14" rx="4"/><rect x="60" y="64" width="120" height="10" rx="5"/><rect x="60" y="84" width="120" height="22" rx="5"/></g>
<rect x="176" y="23" width="44" height="18" rx="5" fill="#175a3c"/>
<text x="198" y="36" fill="#fff" font-family="sans-serif" font-size="11" font-weight="700" text-anchor="middle">Save</text>
<rect x="169" y="16" width="58" height="32" rx="10" fill="none" stroke="#e08a00" stroke-width="4"/>`);
