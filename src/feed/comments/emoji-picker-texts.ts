/** The picker's own names for its texts; each has a text key. */
const texts = {
  categoriesLabel: 'emoji_categories',
  emojiUnsupportedMessage: 'emoji_unsupported',
  favoritesLabel: 'emoji_favorites',
  loadingMessage: 'emoji_loading',
  networkErrorMessage: 'emoji_failed',
  regionLabel: 'emoji',
  searchDescription: 'emoji_howToChoose',
  searchLabel: 'emoji_search',
  searchResultsLabel: 'emoji_results',
  skinToneDescription: 'emoji_howToChoose',
  skinToneLabel: 'emoji_skinTone',
  skinTonesLabel: 'emoji_skinTones',
};
const categories = {
  custom: 'emoji_custom',
  'smileys-emotion': 'emoji_smileys',
  'people-body': 'emoji_people',
  'animals-nature': 'emoji_nature',
  'food-drink': 'emoji_food',
  'travel-places': 'emoji_travel',
  activities: 'emoji_activities',
  objects: 'emoji_objects',
  symbols: 'emoji_symbols',
  flags: 'emoji_flags',
};

export function emojiPickerTexts(translate: (key: string) => string): object {
  const translated = (keys: Record<string, string>): object =>
    Object.fromEntries(Object.entries(keys).map(([name, key]) => [name, translate(key)]));
  return {
    ...translated(texts),
    // From the lightest to the darkest, after the yellow that stands for nobody.
    skinTones: [0, 1, 2, 3, 4, 5].map((tone) => translate(`emoji_skinTone${tone}`)),
    categories: translated(categories),
  };
}
