/*
 * Reads and deletes uploaded records, and manages the fields by which registering people are
 * matched to them. Both profile lookups run through `getProfile`, which translates the user types
 * and rebuilds the social links, and both ways of storing match fields run through `replace`. The
 * list of fields to choose from joins a fixed set of built-in kinds with the platform's own
 * fields, whose ids are shifted so that the two sets can share one list.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { CategoryFieldExtended } from '../category-fields/category-field';
import { CategoryFieldSectionType } from '../category-fields/category-field-section-type';
import { CategoryFieldType } from '../category-fields/category-field-type';
import { CategoryFieldTypeTranslationKeys } from '../category-fields/category-field-type-translation-keys';
import { RecordEndpoint } from '../category-fields/record-endpoint';
import { ZnCategoryFieldsService } from '../category-fields/zn-category-fields.service';
import { emptyRefuses } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { ArrayHelper } from '../helpers/array-helper';
import { SocialMediaType } from '../member/social-media-type';
import { LanguageService } from '../translations/language.service';
import type { PrepopulatedUserMatchField, PrepopulatedUserProfile } from './prepopulated-user';

const MATCH_FIELDS = '/PrepopulatedUserMatchFields';

/**
 * The order here is the order in which these options head the list for selection.
 */
const builtInMatchFields = [
  CategoryFieldType.UniqueIdField,
  CategoryFieldType.EmailField,
  CategoryFieldType.FirstNameField,
  CategoryFieldType.LastNameField,
];

/** People whose data administrators uploaded before they registered, and how they are recognised then. */
@Service()
export class ZnPrepopulatedUsersService {
  private readonly znApiService = inject(ZnApiService);
  private readonly categoryFieldsService = inject(ZnCategoryFieldsService);
  private readonly languageService = inject(LanguageService);

  /** Lifts the ids of the platform's own fields above the numbers of the built-in kinds. */
  readonly customFieldPaddingNumber = 10_000 * CategoryFieldType.CustomField;

  /**
   * Field initialisers run from top to bottom, so this has to stay below `znApiService`, which it
   * passes on.
   */
  private readonly matchFields = new RecordEndpoint<PrepopulatedUserMatchField>(this.znApiService, MATCH_FIELDS);
  /**
   * The function is taken off the endpoint and called as a member of this service, so it must not
   * depend on `this` being the endpoint.
   */
  readonly getPrepopulatedUserMatchFields = this.matchFields.getAll;

  /** How many people each of the administrators' lists holds. */
  getListToolsCounts<T>(): Observable<T | null> {
    return this.znApiService.account_get<T>('/PrepopulatedUsers/ListToolsCount');
  }

  /**
   * Takes the id of the uploaded record, not that of a member; for a member's id there is
   * `getMappedPrepopulatedUserProfile`. False means that no profile came.
   */
  getPrepopulatedUserProfile(id: number): Observable<PrepopulatedUserProfile | false> {
    return this.getProfile(`/PrepopulatedUsers/${id}`);
  }

  /** The uploaded record that a registered member was matched to. */
  getMappedPrepopulatedUserProfile(userId: number): Observable<PrepopulatedUserProfile | false> {
    return this.getProfile(`/User/${userId}/prepopulated-details`);
  }

  deletePrepopulatedUser(id: number): Observable<unknown> {
    return this.znApiService.delete(`/PrepopulatedUsers/delete/${id}`, emptyRefuses);
  }

  /**
   * Sends the fields of all groups in one request; to leave other groups out of it, use the
   * variant by group index. Gives back the list from the answer, not the one passed in.
   */
  replaceAllPrepopulatedUserMatchFields(
    fields: readonly PrepopulatedUserMatchField[],
  ): Observable<PrepopulatedUserMatchField[]> {
    return this.replace('ReplaceAll', fields);
  }

  /** Stores one group of them. */
  replacePrepopulatedUserMatchFieldsByGroupIndex(
    fields: readonly PrepopulatedUserMatchField[],
    groupIndex: number,
  ): Observable<PrepopulatedUserMatchField[]> {
    // The index goes into the path while the fields are sent as they are. Nothing here compares it
    // with the `groupIndex` that each field carries, so the caller must keep them in step.
    return this.replace(`ReplaceByGroupIndex/${groupIndex}`, fields);
  }

  deletePrepopulatedUserMatchFieldsByGroupIndex(groupIndex: number): Observable<unknown> {
    return this.znApiService.delete(`${MATCH_FIELDS}/DeleteByGroupIndex/${groupIndex}`, emptyRefuses);
  }

  /** The built-in fields, then those of the platform, whose ids are lifted by `customFieldPaddingNumber`. */
  getMatchFieldsForSelect(): Observable<{ id: number; title: string }[]> {
    // These titles are translated when the method is called, not when the answer arrives, so a
    // list wanted in another language needs a new call.
    const builtIn = builtInMatchFields.map((type) => ({
      id: type,
      title: this.languageService.translate(CategoryFieldTypeTranslationKeys.get(type)),
    }));
    return this.categoryFieldsService
      .getCategoryFieldExtendeds()
      .pipe(
        map((fields) => [
          ...builtIn,
          ...this.optionsOf(fields, CategoryFieldSectionType.MajorFieldsSection),
          ...this.optionsOf(fields, CategoryFieldSectionType.OtherFieldsSection),
        ]),
      );
  }

  /**
   * Turns the fields of one section into options, sorted within that section only. Fields of
   * sections that the caller doesn't ask for never reach the list.
   */
  private optionsOf(
    fields: readonly CategoryFieldExtended[],
    section: CategoryFieldSectionType,
  ): { id: number; title: string }[] {
    // `filter` makes a new array, so sorting it can't reorder the list that came from the fields
    // service.
    const ofSection = fields.filter(({ eCategoryFieldSectionType }) => eCategoryFieldSectionType === section);
    // With a padding of 10,000 field 9 becomes option 10,009. The option's id is therefore not a
    // category field id; the padding has to be subtracted to get that back.
    return ArrayHelper.sortByOrder(ofSection).map(({ id, categoryFieldTranslations }) => ({
      id: id + this.customFieldPaddingNumber,
      title: this.categoryFieldsService.getCategoryFieldTranslationValueForSelectedLanguage(categoryFieldTranslations),
    }));
  }

  /**
   * Shared by both ways of storing. A null answer is given out as an empty list, so an empty
   * result doesn't by itself prove that no fields are stored.
   */
  private replace(
    path: string,
    fields: readonly PrepopulatedUserMatchField[],
  ): Observable<PrepopulatedUserMatchField[]> {
    return this.znApiService
      .post<PrepopulatedUserMatchField[] | null>(`${MATCH_FIELDS}/${path}`, fields)
      .pipe(map((stored) => stored ?? []));
  }

  /**
   * A null profile passes the first step untouched, because `&&` stops there, and the second step
   * turns it into false. For a profile found, any links in the answer are dropped for a single
   * LinkedIn entry, made even when there is no address; its `urlLink` is then undefined. Missing
   * user types count as an empty list.
   */
  private getProfile(path: string): Observable<PrepopulatedUserProfile | false> {
    return this.znApiService.get<PrepopulatedUserProfile | null>(path).pipe(
      map(
        (profile) =>
          profile && {
            ...profile,
            userTypes: (profile.userTypes ?? []).map((type) => ({
              ...type,
              value: this.languageService.translate(type.eTranslationId),
            })),
            userProfileSocialLinks: [
              { id: 1, socialMediaCategoryType: SocialMediaType.Linkedin, urlLink: profile.linkedInUrl },
            ],
          },
      ),
      map((profile) => profile || false),
    );
  }
}
