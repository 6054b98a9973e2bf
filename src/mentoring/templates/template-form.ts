/*
 * Converts between a stored message template and an Angular form. templateForm builds the form
 * with one group of texts per language, adaptToType enables the fields that the current type uses,
 * and templateOf turns the raw values back into a template. Whoever changes the type or resets the
 * form must call adaptToType afterwards, because validity depends on which fields are enabled.
 */
import { FormControl, FormGroup, FormRecord, type ValidatorFn, Validators } from '@angular/forms';
import type { GroupData } from '../../core/groups/group-data';
import {
  MentoringTemplateType,
  type MessageTemplate,
  type MessageTemplateTranslation,
  MessageTemplateType,
} from '../../core/offers/message-template';
import { ZnValidators } from '../../core/validators/zn-validators';

export const textLimits = { title: 150, header: 150, body: 2000 };

/**
 * Non-nullable, so a reset brings back the initial value; clear() in the form component relies on
 * this.
 */
const field = <T>(value: T, ...validators: ValidatorFn[]) => new FormControl(value, { nonNullable: true, validators });

/**
 * Length limits hold in each language, required texts only in the default one. The title can be
 * exempted even there.
 */
function textsOf(texts: MessageTemplateTranslation | undefined, isDefault: boolean, isTitleNeeded: boolean) {
  const needed = isDefault ? [Validators.required] : [];
  return new FormGroup({
    title: field(texts?.title ?? '', Validators.maxLength(textLimits.title), ...(isTitleNeeded ? needed : [])),
    header: field(texts?.header ?? '', Validators.maxLength(textLimits.header), ...needed),
    body: field(texts?.body ?? '', ZnValidators.isActualLengthValid(textLimits.body), ...needed),
  });
}

/**
 * The fields of a template. Its texts are needed in the platform's default language, which stands in for the others. A
 * stored one may have no initiatives, and for mentoring no subject.
 */
export function templateForm(
  languageIds: readonly number[],
  defaultLanguageId: number,
  group: GroupData | null,
  template?: MessageTemplate,
) {
  const { VolunteersTemplates, WillingToHelpTemplates } = MessageTemplateType;
  // The stored type wins. A new template is for volunteers within a group and for help options
  // without one.
  const type = template?.type ?? (group ? VolunteersTemplates : WillingToHelpTemplates);
  // The meaning of subTypeId depends on the type. A mentoring template with 3 gives the audience 3
  // and leaves optionId null, so that the number is not taken for an option.
  const isFor = (kind: MessageTemplateType): number | undefined => (type === kind ? template?.subTypeId : undefined);
  // A new template on the page of an initiative with groupId 7 starts with the initiativeIds [7];
  // on another group's page the list starts empty and has to be filled.
  const form = new FormGroup({
    type: field(type),
    optionId: field<number | null>(isFor(WillingToHelpTemplates) ?? null, Validators.required),
    audience: field<number>(
      isFor(MessageTemplateType.MentoringTemplates) ?? MentoringTemplateType.MentorTemplate,
      Validators.min(1),
    ),
    initiativeIds: field(
      template?.subTypeIds ?? (group?.isInitiative ? [group.groupId] : []),
      ...(template ? [] : [Validators.required]),
    ),
    texts: new FormRecord<ReturnType<typeof textsOf>>(
      Object.fromEntries(
        languageIds.map((id) => [
          id,
          textsOf(
            template?.messageTemplateTranslations[id],
            id === defaultLanguageId,
            template?.type !== MessageTemplateType.MentoringTemplates,
          ),
        ]),
      ),
    ),
  });
  // Controls start enabled, so without this call the required fields of other types would make the
  // form invalid.
  adaptToType(form);
  return form;
}

export type TemplateForm = ReturnType<typeof templateForm>;

/** Only the fields that a type of template has can be missing or wrong. */
export function adaptToType({ controls: { type, optionId, audience, initiativeIds, texts } }: TemplateForm): void {
  const { MentoringTemplates, VolunteersTemplates, WillingToHelpTemplates } = MessageTemplateType;
  // A disabled control is left out of validation but keeps its value, so switching the type back
  // and forth loses nothing.
  const setUsed = (
    control: FormControl<string> | typeof optionId | typeof audience | typeof initiativeIds,
    isUsed: boolean,
  ) => (isUsed ? control.enable() : control.disable());
  setUsed(optionId, type.value === WillingToHelpTemplates);
  setUsed(audience, type.value === MentoringTemplates);
  setUsed(initiativeIds, type.value === VolunteersTemplates);
  // The body is not touched here, as it stays enabled for all types.
  for (const { controls } of Object.values(texts.controls)) {
    setUsed(controls.title, type.value !== WillingToHelpTemplates);
    setUsed(controls.header, type.value === VolunteersTemplates);
  }
}

/** What the form says. Texts in languages that it does not show stay as they are. */
export function templateOf(values: ReturnType<TemplateForm['getRawValue']>, stored?: MessageTemplate): MessageTemplate {
  const { type, optionId, audience, initiativeIds, texts } = values;
  const isAboutHelp = type === MessageTemplateType.WillingToHelpTemplates;
  // Raw values include disabled fields, so a title typed before switching to a help option is
  // still there and has to be blanked.
  const translations = Object.entries(texts).map(
    ([id, words]) => [id, isAboutHelp ? { ...words, title: '' } : words] as const,
  );
  // The order of the spread matters: languages of the form replace the stored ones. With 1, 2 and
  // 5 stored and 1 and 2 in the form, 5 is kept. A template without a stored one gets the id 0.
  return {
    localizedItemId: stored?.localizedItemId ?? 0,
    type,
    ...(type === MessageTemplateType.VolunteersTemplates
      ? { subTypeIds: initiativeIds }
      : { subTypeId: isAboutHelp ? optionId! : audience }),
    messageTemplateTranslations: { ...stored?.messageTemplateTranslations, ...Object.fromEntries(translations) },
  };
}
