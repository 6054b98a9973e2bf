/*
 * Runs whole menu tables through shownItems and checks where chosen entries lead. Each row changes
 * a few traits of a viewer who may do everything, and linksOf flattens the resulting tree into one
 * record from title to address, so subitems are looked up just like top entries.
 */
import { AdminNavbarItems } from './admin-navbar-items';
import { initiativeNavbarItems } from './initiative-navbar-items';
import type { NavbarItem } from './navbar-item';
import { PortalNavbarItems } from './portal-navbar-items';
import { type MenuViewer, type ShownItem, shownItems } from './shown-items';

/**
 * `isMember` and `crm` are left out: unless a row sets them, disabled entries lose their link and
 * CRM entries are dropped.
 */
const viewer: MenuViewer = {
  may: () => true,
  features: { isBusinessDirectoryEnabled: true, isVolunteersEnabled: true, isBadgesEnabled: true },
  hasPage: () => true,
  isNarrow: false,
  landingPage: '/feed',
};
const exceptFor =
  (...missing: string[]) =>
  (one: string) =>
    !missing.includes(one);

/** Where each entry leads, by its name. */
const linksOf = (items: readonly ShownItem[]): Record<string, string> =>
  Object.fromEntries(
    items.flatMap(({ item, link = 'off', subitems }) => [[item.title!, link], ...Object.entries(linksOf(subitems))]),
  );

/**
 * Expected where a feature is known to be off: linkOf then answers the entry's
 * `disabledRouterLink`.
 */
const offer = '/admin/static-pages/landing-page/corvel';

// `features: null` hides an entry that needs a feature, while `features: {}` sends it to its
// offer, if it has one. An entry without its own page borrows the link of the first subitem shown:
// userManagement leads to affiliations once its page and approval are missing. 'off' marks an
// entry shown without a link; its subitems go as well, hence no postEvent.
it.each<[string, readonly NavbarItem[], Partial<MenuViewer>, Record<string, string | undefined>]>([
  [
    'somebody without some rights',
    PortalNavbarItems,
    { may: exceptFor('createjobs', 'events', 'mentoringprograms') },
    { jobs: '/jobs', postAJob: undefined, events: undefined, postEvent: undefined, mentorPrograms_Programs: undefined },
  ],
  [
    'a member whose features are not known yet',
    PortalNavbarItems,
    { features: null },
    { feed: '/feed', volunteer: undefined, businessDirectory: undefined },
  ],
  [
    'a platform that has bought no feature',
    AdminNavbarItems,
    { features: {} },
    {
      mentoring: offer,
      mentoringAnalytics: offer,
      templates: undefined,
      badgesAndRecognition: undefined,
      businessDirectory: '/admin/business-directory',
      analytics: undefined,
    },
  ],
  [
    'a phone',
    AdminNavbarItems,
    { isNarrow: true },
    { emailCommunications: '/admin/mail/message-users', activityDigest: undefined, badgesAndRecognition: undefined },
  ],
  [
    'an application without some pages',
    AdminNavbarItems,
    { hasPage: exceptFor('/admin/manage-users', '/admin/manage-users/approval', '/admin/manage-events/import') },
    { userManagement: '/admin/manage-users/affiliations', approval: undefined, events: undefined },
  ],
  ['a platform without a CRM', AdminNavbarItems, {}, { integrations: undefined, IssuesAndLogs: undefined }],
  [
    'a platform with a CRM',
    AdminNavbarItems,
    { crm: { title: 'Fund CRM', isBeta: true } },
    { integrations: undefined, 'Fund CRM': '/admin/crm/issues-logs', IssuesAndLogs: '/admin/crm/issues-logs' },
  ],
  [
    'a member of an initiative',
    initiativeNavbarItems(12),
    { isMember: true },
    { volunteerPortal: '/volunteer', postEvent: '/volunteer/initiatives/12/events/post' },
  ],
  [
    'anybody else in front of an initiative',
    initiativeNavbarItems(12),
    { may: exceptFor('resources') },
    { volunteerPortal: '/volunteer', events: 'off', postEvent: undefined, resources: undefined },
  ],
])('leads %s to the right places', (_, table, known, expected) => {
  const links = linksOf(shownItems(table, { ...viewer, ...known }));
  // `undefined` in a row means that the entry is not shown. Picking the expected titles first
  // keeps a row from failing over entries it does not name.
  expect(Object.fromEntries(Object.keys(expected).map((title) => [title, links[title]]))).toEqual(expected);
});

// The landing page moves to the front, the others keep their order, and the help is appended last.
it('begins with the page on which members land, and ends with the help', () => {
  const titles = shownItems(PortalNavbarItems, { ...viewer, landingPage: '/mentoring' }).map(({ item }) => item.title);
  expect(titles.slice(0, 3)).toEqual(['mentoring', 'feed', 'directory']);
  expect(titles.at(-1)).toBe('infoSupport');
});
