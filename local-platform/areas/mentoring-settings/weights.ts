import { type MentoringPoint, MentoringPointType } from '../../../src/mentoring/weights/mentoring-point.ts';
import { nextId } from '../../server/records.ts';
import { text } from '../../server/texts/all-texts.ts';
import { fieldIds, fieldTitle } from '../category-fields/fields.ts';

/** A weight as it is kept; its name follows the language of whoever asks. */
type Weight = Omit<MentoringPoint, 'pointTypeName'>;

const { Industry, JobFunction, SeekingHelpMatch, YearsSinceGraduation, MajorField, OtherField, City, State, Country } =
  MentoringPointType;

const nameKeys: Partial<Record<MentoringPointType, string>> = {
  [Industry]: 'industry',
  [JobFunction]: 'jobFunction',
  [SeekingHelpMatch]: 'mentoringPoints_Topics',
  [YearsSinceGraduation]: 'mentoringPoints_Years',
  [City]: 'city',
  [State]: 'state',
  [Country]: 'country',
};

const usual: [type: MentoringPointType, value: number, categoryFieldId?: number][] = [
  [SeekingHelpMatch, 10],
  [JobFunction, 8],
  [Industry, 6],
  [YearsSinceGraduation, 3, fieldIds.graduationYear],
  [MajorField, 4, fieldIds.subject],
  [MajorField, 2, fieldIds.graduationYear],
  [OtherField, 2, fieldIds.interests],
  [OtherField, 5, fieldIds.languages],
  [City, 5],
  [State, 3],
  [Country, 2],
];

/** Every set of weights, by the id of its program; that of the platform has none. */
const sets = new Map<string, Weight[]>();
const all = (): Weight[] => [...sets.values()].flat();

/** A program starts with the weights that the platform has by then. */
export function weightsOf(programId = ''): Weight[] {
  const set =
    sets.get(programId) ??
    (programId
      ? weightsOf()
      : usual.map(([eMentoringPointType, value, categoryFieldId = null]) => ({
          id: 0,
          eMentoringPointType,
          value,
          categoryFieldId,
        }))
    ).map((weight, index) => ({ ...weight, id: nextId(all()) + index }));
  sets.set(programId, set);
  return set;
}

export const weightById = (id: number): Weight | undefined => all().find((weight) => weight.id === id);

/** The program to whose set a weight belongs; empty for the platform's. */
export const programIdOf = (weight: Weight): string =>
  [...sets].find(([, weights]) => weights.includes(weight))?.[0] ?? '';

export function named(weight: Weight, languageId: number): MentoringPoint {
  const key = nameKeys[weight.eMentoringPointType];
  return {
    ...weight,
    pointTypeName: key ? text(key, languageId) : fieldTitle(weight.categoryFieldId ?? 0, languageId),
  };
}
