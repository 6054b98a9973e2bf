import type { CategoryFieldType } from '../../../src/core/category-fields/category-field-type.ts';
import type { CategoryField, CategoryFieldItemTranslation } from '../../../src/core/category-fields/category-field.ts';
import type { CategoryFieldForSelect } from '../../../src/core/category-fields/category-fields-for-select.ts';
import { people, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { matches } from '../../community/search.ts';
import { csv, readCsv } from '../../server/csv.ts';
import type { Feature } from '../../server/feature.ts';
import { drop, found, keep, recordRoutes } from '../../server/records.ts';
import {
  addItem,
  fieldLabels,
  fieldRows,
  fieldUserTypes,
  isAsked,
  itemLabels,
  items,
  itemsOf,
  labelIn,
  titleOf,
} from './fields.ts';
import { list, number, record, text, whole } from '../../server/shape.ts';
import { texts } from './texts.ts';

const labels = list(whole<(typeof fieldLabels)[number]>());

/** The attributes of a profile: their definitions, options and labels. */
export default {
  texts,
  routes(routes) {
    const { get, post, open, signedIn, admin } = routes;
    get('/CategoryFields', () => fieldRows.map(wholeField));
    signedIn.get('/CategoryFields/ForSelect', ({ me, query, languageId }) =>
      fieldsForSelect(personById(Number(query['userId']) || me.id), languageId),
    );
    get('/CategoryFields/is-category-change', ({ query }) =>
      people.some(({ answers }) => answers[Number(query['categoryFieldId'])]?.length),
    );
    get('/CategoryFields/:id', ({ id }) => wholeField(found(fieldRows, id())));
    admin.post('/CategoryFields', list(whole<CategoryField>()), ({ body }) => saveFields(body));
    admin.put('/CategoryFields', list(whole<CategoryField>()), ({ body }) => saveFields(body));
    admin.put('/CategoryFields/:id', whole<CategoryField>(), ({ body, id }) => saveFields([{ ...body, id: id() }])[0]);
    admin.delete('/CategoryFields/:id', ({ id }) => drop(fieldRows, id()));
    get('/CategoryFieldExtendeds', () => fieldRows.map(wholeField));
    get('/CategoryFieldExtendeds/:id', ({ id }) => wholeField(found(fieldRows, id())));

    recordRoutes(routes, '/CategoryFieldTranslations', fieldLabels);
    recordRoutes(routes, '/CategoryFieldUserTypes', fieldUserTypes);
    recordRoutes(routes, '/CategoryFieldItems', items);
    recordRoutes(routes, '/CategoryFieldItemTranslations', itemLabels);
    admin.post('/CategoryFieldTranslations/ReplaceByCategoryFieldId/:id', labels, ({ body, id }) => {
      replace(fieldLabels, ({ categoryFieldId }) => categoryFieldId === id());
      return keep(
        fieldLabels,
        body.map((label) => ({ ...label, categoryFieldId: id() })),
      );
    });
    admin.post('/CategoryFieldTranslations/ReplaceAll', labels, ({ body }) => {
      replace(fieldLabels, () => true);
      return keep(fieldLabels, body);
    });

    open.get('/CategoryFieldItemTranslations/Registration/:languageId', ({ id }) =>
      registrationFields(id('languageId')),
    );
    get('/CategoryFieldItemTranslations/TranslatedCategoryItems/:fieldId', ({ id, languageId }) =>
      options(id('fieldId'), languageId),
    );
    get('/CategoryFieldItemTranslations/TranslatedCategoryItemByType/:type', ({ id, languageId }) =>
      fieldRows
        .filter((row) => row.eCategoryFieldType === (id('type') as CategoryFieldType))
        .flatMap((row) => options(row.id, languageId)),
    );
    post(
      '/CategoryFieldItemTranslations/search',
      record({ categoryFieldId: number, text: text(200) }),
      ({ body, languageId }) =>
        options(body.categoryFieldId, languageId)
          .filter(({ value }) => matches(value, body.text))
          .map(({ key, value }) => ({ categoryFieldItemId: key, value })),
    );
    get('/CategoryFieldItemTranslations/TranslatedCategoryItem/:itemId', ({ id, languageId }) => ({
      key: found(items, id('itemId')).id,
      value: titleOf(id('itemId'), languageId),
    }));

    admin.get('/CategoryFields/:id/Template', () =>
      csv('template.csv', [['Title'], ['First option'], ['Second option']]),
    );
    admin.get('/CategoryFields/:id/Download', ({ id }) =>
      csv('options.csv', [['Title'], ...itemsOf(id()).map((item) => [titleOf(item.id)])]),
    );
    admin.post('/CategoryFields/Upload/:id/:replace', ({ id, params, files: [file] }) => {
      if (params['replace'] === 'true') {
        replace(items, ({ categoryFieldId }) => categoryFieldId === id());
      }
      return readCsv(file).map(([title]) => addItem(id(), title!.trim()));
    });
  },
} satisfies Feature;

const options = (fieldId: number, languageId: number): { key: number; value: string }[] =>
  itemsOf(fieldId).map(({ id }) => ({ key: id, value: titleOf(id, languageId) }));

function wholeField(row: (typeof fieldRows)[number]): CategoryField {
  const ofField = ({ categoryFieldId }: { categoryFieldId: number }): boolean => categoryFieldId === row.id;
  return {
    ...row,
    categoryFieldItems: itemsOf(row.id).map((item) => ({
      ...item,
      categoryFieldItemTranslations: itemLabels.filter(({ categoryFieldItemId }) => categoryFieldItemId === item.id),
    })),
    categoryFieldUserTypes: fieldUserTypes.filter(ofField),
    categoryFieldTranslations: fieldLabels.filter(ofField),
  };
}

function saveFields(fields: readonly CategoryField[]): CategoryField[] {
  return fields.map(({ categoryFieldItems, categoryFieldUserTypes, categoryFieldTranslations, ...row }) => {
    const [kept] = keep(fieldRows, [row]);
    const own = <T extends object>(records: readonly T[] = []) =>
      records.map((record) => ({ ...record, categoryFieldId: kept!.id }));
    for (const { id, categoryFieldItemTranslations } of keep(items, own(categoryFieldItems))) {
      const labels = (categoryFieldItemTranslations ?? []) as CategoryFieldItemTranslation[];
      keep(
        itemLabels,
        labels.map((label) => ({ ...label, categoryFieldItemId: id })),
      );
    }
    keep(fieldUserTypes, own(categoryFieldUserTypes));
    keep(fieldLabels, own(categoryFieldTranslations));
    return wholeField(kept!);
  });
}

/** What registration, profiles and filters list: one label for each field and option, in the language asked for. */
function registrationFields(languageId: number): object[] {
  return fieldRows.map((row) => {
    const { categoryFieldTranslations, categoryFieldUserTypes } = wholeField(row);
    return {
      ...row,
      categoryFieldTranslations: labelIn(categoryFieldTranslations, languageId) ?? null,
      categoryFieldUserTypes,
      categoryFieldItemTranslations: itemsOf(row.id).map((item) => ({
        categoryFieldItemId: item.id,
        sharedLanguageId: languageId,
        value: titleOf(item.id, languageId),
      })),
    };
  });
}

/** The fields that somebody's profile has. */
function fieldsForSelect({ userTypeIds }: Person, languageId: number): CategoryFieldForSelect[] {
  return fieldRows
    .filter(({ id }) => isAsked(id, userTypeIds, 'isInProfile'))
    .map((row) => ({
      id: row.id,
      title: labelIn(wholeField(row).categoryFieldTranslations, languageId)?.value ?? '',
      isMandatory: isAsked(row.id, userTypeIds, 'isMandatory'),
      fieldControlType: row.eFieldControlType,
      categoryFieldType: row.eCategoryFieldType,
      categoryFieldSectionType: row.eCategoryFieldSectionType,
      order: row.order,
      categoryFieldItemsForSelect: itemsOf(row.id).map(({ id }) => ({ id, title: titleOf(id, languageId) })),
    }));
}

function replace<T>(list: T[], isOld: (record: T) => boolean): void {
  list.splice(0, list.length, ...list.filter((record) => !isOld(record)));
}
