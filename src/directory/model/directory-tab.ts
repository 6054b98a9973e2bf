/** The searches that stand ready, in the order of their tabs, with the keys of their names. */
export const directoryTabs = {
  all: 'all',
  class: 'myClass',
  location: 'myLocation',
  industry: 'myIndustry',
  mentors: 'mentors',
  displayLostAlumni: 'WhoIsMissing',
} as const;

export type DirectoryTab = keyof typeof directoryTabs;

/** Which of them the member has; everybody has the first. */
export type DirectoryTabFlags = Record<Exclude<DirectoryTab, 'all'>, boolean>;

export const isDirectoryTab = (name: string | null): name is DirectoryTab => name !== null && name in directoryTabs;
