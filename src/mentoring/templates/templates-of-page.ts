/*
 * Loads the templates of a page together with the subjects they can be for, and offers both as
 * signals. The group of the page decides what is asked for: help options without a group,
 * initiatives with one. Components read the signals and report their own changes through change,
 * which edits the loaded value without a new request. As it uses inject, it has to be called in an
 * injection context, such as a field initialiser.
 */
import { computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { forkJoin, map, type Observable, of } from 'rxjs';
import { type GroupData, injectGroupOfPage } from '../../core/groups/group-data';
import { GroupsService } from '../../core/groups/groups.service';
import { type MessageTemplate, MessageTemplateType } from '../../core/offers/message-template';
import { MessageTemplatesService } from '../../core/offers/message-templates.service';
import { LanguageService } from '../../core/translations/language.service';
import { InitiativeService } from '../../groups/volunteers/initiative.service';
import type { TemplateSubject } from './template-subject';

/**
 * For the pages about templates: those of the platform or, in the volunteer portal, those of the group whose page it is,
 * with what a template can be for.
 */
export function injectTemplatesOfPage() {
  const messageTemplatesService = inject(MessageTemplatesService);
  const groupsService = inject(GroupsService);
  const initiativeService = inject(InitiativeService);
  const languageService = inject(LanguageService);
  const group = injectGroupOfPage();

  // Both lists become one, and the position tells them apart: index 0 is the seeking list, so its
  // options get isSought true, those at index 1 false.
  const helpOptions = (): Observable<TemplateSubject[]> =>
    groupsService.getAdditionalSettings().pipe(
      map(({ willingToHelpSeeking, willingToHelpOffering }) =>
        [willingToHelpSeeking, willingToHelpOffering].flatMap((options, index) =>
          options.map(({ id, translationKey }) => ({
            id,
            title: languageService.translate(translationKey),
            isSought: index === 0,
          })),
        ),
      ),
    );
  // An initiative gets an empty list without a request. It has to be an emitted value, since
  // forkJoin gives no result if one of its sources completes without any.
  const initiatives = ({ groupId, isInitiative }: GroupData): Observable<TemplateSubject[]> =>
    isInitiative
      ? of([])
      : initiativeService
          .getInitiatives(groupId)
          .pipe(map((groups) => groups.map(({ id, name }) => ({ id, title: name }))));

  // The group is wrapped in an object because a resource does not load while its params are
  // undefined. Another group starts a new load, and an error in either request fails the whole.
  const stored = rxResource({
    params: () => ({ group: group() }),
    stream: ({ params }) =>
      forkJoin({
        templates: messageTemplatesService.getMessageTemplateBoard(params.group?.groupId),
        subjects: params.group ? initiatives(params.group) : helpOptions(),
      }),
  });
  // Empty while loading and after a failure, so readers need no check of their own.
  const templates = computed(() => (stored.hasValue() ? stored.value().templates : []));

  // Since takenIds is computed from templates, it follows each change by itself. The update makes
  // a new object, which lets the signals notice it, and does nothing while no value is loaded.
  return {
    group,
    stored,
    templates,
    subjects: computed(() => (stored.hasValue() ? stored.value().subjects : [])),
    /** Options that have their template. */
    takenIds: computed(() =>
      templates().flatMap(({ type, subTypeId }) =>
        type === MessageTemplateType.WillingToHelpTemplates && subTypeId ? subTypeId : [],
      ),
    ),
    /** Takes over what was saved. */
    change: (change: (templates: readonly MessageTemplate[]) => MessageTemplate[]): void =>
      stored.update((value) => value && { ...value, templates: change(value.templates) }),
  };
}
