/** What the CRM's service asks for, in the order of the fields. */
export const bbcrmCredentials = [
  { name: 'url', labelKey: 'url', type: 'url' },
  { name: 'userName', labelKey: 'userName', type: 'text' },
  { name: 'password', labelKey: 'password', type: 'password' },
  { name: 'domain', labelKey: 'domain', type: 'text' },
  { name: 'dataBase', labelKey: 'dataBase', type: 'text' },
] as const;
