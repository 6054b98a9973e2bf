import { CategoryFieldSectionType as Section } from '../../../src/core/category-fields/category-field-section-type.ts';
import { CategoryFieldType } from '../../../src/core/category-fields/category-field-type.ts';
import type { CategoryField } from '../../../src/core/category-fields/category-field.ts';
import type { CategoryFieldForSelect } from '../../../src/core/category-fields/category-fields-for-select.ts';
import { FieldControlType } from '../../../src/core/category-fields/field-control-type.ts';
import { people, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { matches } from '../../community/search.ts';
import { Failure } from '../../server/answers.ts';
import { csv, readCsv } from '../../server/csv.ts';
import type { Feature } from '../../server/feature.ts';
import { drop, found, keep, recordRoutes } from '../../server/records.ts';
import {
  addItem,
  fieldLabels,
  fieldRows,
  fieldUserTypes,
  isAsked,
  isBuiltIn,
  itemLabels,
  items,
  itemsOf,
  labelIn,
  titleOf,
  type FieldRow,
} from './fields.ts';
import { kindOf, list, number, record, text, type Shape } from '../../server/shape.ts';
import { texts } from './texts.ts';

const field = record({
  eCategoryFieldType: kindOf(CategoryFieldType),
  eCategoryFieldSectionType: kindOf(Section),
  eFieldControlType: kindOf(FieldControlType),
  order: number,
}) as unknown as Shape<CategoryField>;
const labels = list(record({ sharedLanguageId: number, value: text(100) }) as unknown as Shape<Label>);

type Label = (typeof fieldLabels)[number];

/** How many fields administrators may add to a section; the others hold built-in fields only. */
const room: Partial<Record<Section, number>> = {
  [Section.MajorFieldsSection]: 10,
  [Section.EducationFieldsSection]: 15,
  [Section.OtherFieldsSection]: 20,
  [Section.QuestionFieldsSection]: 20,
};

/** The attributes of a profile: their definitions, options and labels. */
export default {
  texts,
  routes(routes) {
    const { get, post, open, signedIn, admin } = routes;
    get('/CategoryFields', () => fieldRows.map(wholeField));
    signedIn.get('/CategoryFields/ForSelect', ({ me, query, languageId }) =>
      fieldsForSelect(personById(Number(query['userId']) || me.id), languageId),
    );
    get('/CategoryFields/is-category-change', ({ query }) => isAnswered(Number(query['categoryFieldId'])));
    get('/CategoryFields/:id', ({ id }) => wholeField(found(fieldRows, id())));
    admin.post('/CategoryFields', list(field), ({ body }) => {
      for (const { eCategoryFieldSectionType: section } of body) {
        if (fieldRows.filter((row) => row.eCategoryFieldSectionType === section).length >= (room[section] ?? 0)) {
          throw new Failure(400, 'There is no room for another field in this section.');
        }
      }
      return body.map((entry) => saveField({ ...entry, id: 0 }));
    });
    admin.put('/CategoryFields', list(field), ({ body }) => body.map(saveField));
    admin.put('/CategoryFields/:id', field, ({ body, id }) => saveField({ ...body, id: id() }));
    admin.delete('/CategoryFields/:id', ({ id }) => removeField(id()));
    get('/CategoryFieldExtendeds', () => fieldRows.map(wholeField));
    get('/CategoryFieldExtendeds/:id', ({ id }) => wholeField(found(fieldRows, id())));

    recordRoutes(routes, '/CategoryFieldTranslations', fieldLabels);
    recordRoutes(routes, '/CategoryFieldUserTypes', fieldUserTypes);
    recordRoutes(routes, '/CategoryFieldItems', items);
    recordRoutes(routes, '/CategoryFieldItemTranslations', itemLabels);
    admin.post('/CategoryFieldTranslations/ReplaceByCategoryFieldId/:id', labels, ({ body, id }) => {
      if (isBuiltIn(found(fieldRows, id()))) {
        throw new Failure(400, 'This field is named by a text of the platform.');
      }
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
      const titles = readCsv(file, ['Title']).map(([title]) => title!.trim());
      const { id: fieldId } = found(fieldRows, id());
      if (params['replace'] === 'true') {
        dropItems(itemsOf(fieldId).filter((item) => !titles.includes(titleOf(item.id))));
      }
      const known = new Set(itemsOf(fieldId).map((item) => titleOf(item.id)));
      return [...new Set(titles)].filter((title) => title && !known.has(title)).map((title) => addItem(fieldId, title));
    });
  },
} satisfies Feature;

/** The options of a field as members see them: in the order of the list, or of the alphabet. */
function options(fieldId: number, languageId: number): { key: number; value: string }[] {
  const shown = itemsOf(fieldId).map(({ id }) => ({ key: id, value: titleOf(id, languageId) }));
  return fieldRows.find(({ id }) => id === fieldId)?.showAlphabetically
    ? shown.sort((one, other) => one.value.localeCompare(other.value))
    : shown;
}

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

/** Only the field itself: its labels, options and affiliations have addresses of their own. */
function saveField(sent: CategoryField): CategoryField {
  const known = fieldRows.find(({ id }) => id === sent.id);
  if (known && isText(known) !== isText(sent) && isAnswered(known.id)) {
    throw new Failure(400, 'Members have filled in this field: their answers do not fit the new type.');
  }
  const row: FieldRow = {
    id: sent.id,
    eCategoryFieldType: sent.eCategoryFieldType,
    eCategoryFieldSectionType: sent.eCategoryFieldSectionType,
    eFieldControlType: sent.eFieldControlType,
    order: sent.order,
    isDefinesClass: sent.isDefinesClass ?? null,
    showAlphabetically: sent.showAlphabetically ?? false,
  };
  return wholeField(keep(fieldRows, [row])[0]!);
}

const isText = ({ eFieldControlType }: FieldRow): boolean => eFieldControlType === FieldControlType.FreeTextControl;

const isAnswered = (fieldId: number): boolean => people.some(({ answers }) => answers[fieldId]?.length);

/** With all that hangs on it: another field may get its number. */
function removeField(id: number): boolean {
  if (!room[found(fieldRows, id).eCategoryFieldSectionType]) {
    throw new Failure(400, 'The platform needs this field.');
  }
  const isOfField = ({ categoryFieldId }: { categoryFieldId: number }): boolean => categoryFieldId === id;
  dropItems(itemsOf(id));
  replace(fieldLabels, isOfField);
  replace(fieldUserTypes, isOfField);
  people.forEach((person) => (person.answers = { ...person.answers, [id]: [] }));
  return drop(fieldRows, id);
}

/** Members who chose one of them lose that answer. */
function dropItems(gone: readonly { id: number; categoryFieldId: number }[]): void {
  const ids = new Set(gone.map(({ id }) => id));
  replace(items, ({ id }) => ids.has(id));
  replace(itemLabels, ({ categoryFieldItemId }) => ids.has(categoryFieldItemId));
  for (const fieldId of new Set(gone.map(({ categoryFieldId }) => categoryFieldId))) {
    for (const person of people) {
      const kept = person.answers[fieldId]?.filter(({ categoryFieldItemId }) => !ids.has(categoryFieldItemId ?? 0));
      person.answers = { ...person.answers, [fieldId]: kept ?? [] };
    }
  }
}

/** What registration, profiles and filters list: one label for each field and option, in the language asked for. */
function registrationFields(languageId: number): object[] {
  return fieldRows.map((row) => {
    const { categoryFieldTranslations, categoryFieldUserTypes } = wholeField(row);
    return {
      ...row,
      categoryFieldTranslations: labelIn(categoryFieldTranslations, languageId) ?? null,
      categoryFieldUserTypes,
      categoryFieldItemTranslations: options(row.id, languageId).map(({ key, value }) => ({
        categoryFieldItemId: key,
        sharedLanguageId: languageId,
        value,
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
      categoryFieldItemsForSelect: options(row.id, languageId).map(({ key, value }) => ({ id: key, title: value })),
    }));
}

function replace<T>(list: T[], isOld: (record: T) => boolean): void {
  list.splice(0, list.length, ...list.filter((record) => !isOld(record)));
}
