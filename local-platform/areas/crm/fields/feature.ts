import type { PlatformCrmFieldSetting } from '../../../../src/admin/crm/model/crm-fields.ts';
import { CrmExecutionType } from '../../../../src/core/crm/crm-execution-type.ts';
import type { Feature } from '../../../server/feature.ts';
import { nextId } from '../../../server/records.ts';
import { kindOf, list, number, optional, record, type Shape, text, whole } from '../../../server/shape.ts';
import { linkOf } from '../link.ts';
import { sendAgain } from '../updates.ts';
import { availableFields } from './available-fields.ts';
import { texts } from './texts.ts';

const settings = list(
  record({
    id: number,
    fieldTypeId: number,
    fieldTypeName: text(100),
    fieldId: optional(number),
    executionType: kindOf(CrmExecutionType),
    propertiesMapping: list(whole()),
  }) as unknown as Shape<PlatformCrmFieldSetting>,
);
const filter = record({ fields: settings });

/** Which fields of members are sent to the CRM, and where they go there. */
export default {
  texts,
  routes({ admin }) {
    admin.get('/Crm/available-fields', ({ languageId }) => availableFields(languageId));
    admin.get('/Crm/fields-settings', (call) => {
      const kinds = availableFields(call.languageId);
      // An attribute that profiles have lost is not sent any more.
      return linkOf(call).fields.flatMap((field) => {
        const kind = kinds.find(({ fieldType }) => fieldType === field.fieldTypeId);
        const option = kind?.fieldOptions?.find(({ id }) => id === field.fieldId);
        return kind && (option || field.fieldId === null) ? [{ ...field, fieldName: option?.optionName ?? null }] : [];
      });
    });
    admin.post('/Crm/fields-settings', settings, (call) => {
      const fields: PlatformCrmFieldSetting[] = [];
      for (const field of call.body) {
        fields.push({ ...field, fieldId: field.fieldId ?? null, id: field.id || nextId([...call.body, ...fields]) });
      }
      return (linkOf(call).fields = fields);
    });
    admin.post('/Crm/reset-failed-by-filter', filter, (call) => sendAgain(linkOf(call), false, call.body.fields));
    admin.post('/Crm/batch-reset-by-filter', filter, (call) => sendAgain(linkOf(call), true, call.body.fields));
  },
} satisfies Feature;
