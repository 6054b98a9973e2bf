/** Somebody a step ahead, and somebody who follows. */
export const programIcon = `<svg xmlns="http://www.w3.org/2000/svg" width="112" height="112" viewBox="0 0 56 56">
<path fill="#dfe8f2" d="M0 0h56v56H0z"/><path fill="#f4c36a" d="M6 46h20V36h20V26h10v30H0V46z"/>
<g fill="#0050a0"><circle cx="36" cy="16" r="5"/><path d="M28 36c0-9 2-13 8-13s8 4 8 13z"/></g>
<g fill="#b4493a"><circle cx="17" cy="27" r="4.5"/><path d="M10 46c0-8 2-12 7-12s7 4 7 12z"/></g></svg>`;
