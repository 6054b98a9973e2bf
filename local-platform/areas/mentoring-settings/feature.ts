/*
 * Serves the settings that steer mentoring: the restrictions for members and the weights used when
 * partners are compared. Weights exist for the platform and for single programs, and one route
 * saves both kinds. It finds the weight first and then derives from it whose rights are needed.
 * Restrictions and weights are changed in shared state, so other code that reads them sees the new
 * values at once.
 */
import type { MentoringRestriction } from '../../../src/core/offers/mentoring-restriction.ts';
import { CategoryFieldSectionType } from '../../../src/core/category-fields/category-field-section-type.ts';
import { programOf } from '../../community/mentoring/programs.ts';
import { restrictions } from '../../community/mentoring/relationships.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { keep } from '../../server/records.ts';
import { list, number, optional, record } from '../../server/shape.ts';
import { fieldTitle, fieldRows } from '../category-fields/fields.ts';
import { texts } from './texts.ts';
import { named, programIdOf, weightById, weightsOf } from './weights.ts';

/** Fields that hold something to compare; questions and personal data do not. */
const comparedSections = [CategoryFieldSectionType.MajorFieldsSection, CategoryFieldSectionType.OtherFieldsSection];

const restriction = record<MentoringRestriction>({
  id: number,
  useTypeId: number,
  type: number,
  value: number,
  minValue: number,
  maxValue: number,
});

/**
 * A weight may go without a field; the route stores a field that was left out as null.
 */
const point = record({ id: number, value: number, categoryFieldId: optional(number) });

/** How much mentoring one member may take on, and what counts when partners are suggested. */
export default {
  texts,
  routes({ get, put, admin }) {
    admin.get('/GeneralSettings/Restrictions', () => restrictions);
    // Saves into the same array that the route above returns and that the relationships module
    // exports.
    admin.put('/GeneralSettings/Restrictions', list(restriction), ({ body }) => keep(restrictions, body));

    // Without a program id these are the platform's weights.
    admin.get('/mentoring-points', ({ languageId }) => weightsOf().map((weight) => named(weight, languageId)));
    // Stands before the route with :programId, whose pattern would also fit the word fields.
    get('/mentoring-points/fields', ({ languageId }) =>
      fieldRows
        .filter(({ eCategoryFieldSectionType }) => comparedSections.includes(eCategoryFieldSectionType))
        .map(({ id }) => ({ categoryFieldId: id, value: fieldTitle(id, languageId) })),
    );
    get('/mentoring-points/:programId', (call) =>
      weightsOf(programOf(call).id).map((weight) => named(weight, call.languageId)),
    );
    put('/mentoring-points', point, ({ me, body: { id, value, categoryFieldId = null } }) => {
      const weight = weightById(id);
      // An unknown id gets the same answer as a bad value. 0, 7 and 10 pass, whereas 7.5, -1 and
      // 11 are refused.
      if (!weight || !Number.isInteger(value) || value < 0 || value > 10) {
        throw new Failure(400, 'A weight is a whole number from 0 to 10.');
      }
      const programId = programIdOf(weight);
      if (programId) {
        // The result is not needed: the lookup is made for this member, and a failure thrown there
        // stops the request before the weight is changed.
        programOf({ me, params: { programId } });
      } else if (!me.isSchoolAdmin) {
        throw new Failure(401, 'This is for administrators only.');
      }
      // Overwrites both values, so leaving out the field clears the one stored before.
      Object.assign(weight, { value, categoryFieldId });
      return true;
    });
  },
} satisfies Feature;
