/*
 * Serves the prepared messages over HTTP. Members read the ones that fit a kind and an audience;
 * administrators list, add, replace and delete them. The administrators' four routes are
 * registered twice, for the platform and for a volunteer group, and the group found in the call
 * decides which templates they reach.
 */
import { type MessageTemplate, MessageTemplateType } from '../../../src/core/offers/message-template.ts';
import { groupOf } from '../../community/rights.ts';
import { bare } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { kindOf, record, whole } from '../../server/shape.ts';
import { confetti } from '../root-dialogs/confetti.ts';
import { saveTemplate, templateById, templates, templatesFor, templatesOf } from './templates.ts';
import { texts } from './texts.ts';

const templateShape = record({
  type: kindOf(MessageTemplateType),
  messageTemplateTranslations: whole<MessageTemplate['messageTemplateTranslations']>(),
});

/** Prepared messages: administrators write them, members start from them. */
export default {
  texts,
  routes({ get, open, admin, groupAdmin }) {
    // Query values arrive as text. A missing messageTemplateType turns into NaN, which equals no
    // type, so the answer is an empty list.
    get('/message-templates/user-message-templates', ({ query, languageId }) =>
      templatesFor(Number(query['messageTemplateType']), Number(query['mentoringTemplateType']), languageId),
    );
    for (const [path, forAdmins] of [
      ['/message-templates', admin],
      ['/volunteers/:groupId/message-templates', groupAdmin],
    ] as const) {
      forAdmins.get(path, (call) => templatesOf(groupOf(call)));
      forAdmins.post(path, templateShape, ({ body }) => saveTemplate(body as MessageTemplate));
      // The former template is looked up within the caller's group first, so an id from elsewhere
      // ends in a 404 before anything is saved. Its own id is kept, whatever the body says.
      forAdmins.put(`${path}/:id`, templateShape, (call) => {
        saveTemplate(call.body as MessageTemplate, templateById(groupOf(call), call.id()));
        return true;
      });
      forAdmins.delete(`${path}/:id`, (call) => {
        // indexOf compares by identity, which works because templateById hands out the kept
        // object. It throws for an unknown id, so splice does not run with -1.
        templates.splice(templates.indexOf(templateById(groupOf(call), call.id())), 1);
        return true;
      });
    }

    open.get('/global/mentoring/animations/mentoring-templates.json', () => bare(confetti()));
  },
} satisfies Feature;
