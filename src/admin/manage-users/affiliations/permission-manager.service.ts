import { computed, inject, Service } from '@angular/core';
import { firstValueFrom, forkJoin, map, of, switchMap, type Observable } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { ArrayHelper } from '../../../core/helpers/array-helper';
import { orElse } from '../../../core/helpers/or-else';
import { injectReadBeforeSaving } from '../../../core/saving/read-before-saving';
import { SavedWhole } from '../../../core/saving/saved-whole';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import type { FieldTranslation } from '../../../shared/dialogs/field-translation';
import { changedChoices, type PermissionChoice } from '../../../shared/permissions/permission-choice';
import {
  type PermissionActionGroup,
  toUserType,
  type UserTypeItem,
  type UserTypePermissions,
} from './user-type-permissions';
import {
  actionItems,
  arrangeTypes,
  inUse,
  relationGroups,
  type RightsList,
  withChoices,
  withFirstRights,
  withoutRights,
} from './user-type-rights';

/** The user types, called affiliations on the screens, and what each may do. Each change is saved at once. */
@Service()
export class PermissionManagerService {
  private readonly znApiService = inject(ZnApiService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly withNames = this.languageService.withTexts((types: readonly UserTypePermissions[]) =>
    inUse(types).map(({ translationKey }) => translationKey),
  );
  private readonly saved = new SavedWhole(() =>
    this.znApiService.get<UserTypePermissions[] | null>('/Permission').pipe(
      map((types) => (types ?? []).map(toUserType)),
      this.withNames,
    ),
  );

  /** Those in use, in their order; nothing until they are loaded. */
  readonly activeUserTypes = computed(() => {
    const types = this.saved.value();
    return types && inUse(types);
  });
  /** Key and rights for the next new one; none when all are in use. */
  readonly freeUserType = computed(() => this.saved.value()?.find(({ order }) => order < 1));

  load(): Observable<readonly UserTypePermissions[]> {
    return this.saved.load();
  }

  /** Answers whether the choices were saved. */
  async choose({ id }: UserTypeItem, list: RightsList, choices: readonly PermissionChoice[]): Promise<boolean> {
    const isRelation = list.id !== 'view' && list.id !== 'create';
    const changes = changedChoices(list.choices, choices);
    return this.change(
      id,
      (type) => withChoices(type, list.id, changes),
      (type, types) =>
        isRelation
          ? this.post(
              '/UserTypeRelations',
              relationGroups(type, types).find((group) => group.id === list.id),
            )
          : this.post('/Actions', groupOf(type, list.id as 'view' | 'create')),
    );
  }

  async allow({ id }: UserTypeItem, right: string, isOn: boolean): Promise<void> {
    await this.change(
      id,
      (type) => withChoices(type, '', [{ id: right, titleKey: right, isOn }]),
      (type) => {
        const action = actionItems(type, ['switch']).find(({ id: name }) => name === right)!;
        const { translationKey } = action;
        return this.post('/Actions', { ...groupOf(type, 'simple'), translationKey, actions: [action] });
      },
    );
  }

  async arrange(ids: readonly number[]): Promise<void> {
    const isSaved = await this.saved.change(
      (types) =>
        arrangeTypes(
          types,
          ArrayHelper.inOrder(inUse(types), ids, ({ id }) => id).map(({ id }) => id),
        ),
      (types) => this.post('', inUse(types).map(itemOf)),
    );
    if (isSaved) {
      this.languageService.announceUpdate();
    }
  }

  /**
   * Names a user type, whose names were `known` so far, or a new one that comes into use with it. Answers whether that was
   * done: two user types cannot have the same name.
   */
  async name(
    type: UserTypeItem | null,
    names: readonly FieldTranslation[],
    known: readonly FieldTranslation[],
  ): Promise<boolean> {
    this.eventLogService.log('adminend', 'affiliations_create');
    // Somebody else may have taken the free one meanwhile, or deleted this one.
    const stored$ = this.saved
      .load()
      .pipe(map((types) => (!type || inUse(types).some(({ id }) => id === type.id) ? types : null)));
    if (!(await this.saved.refresh(this.readBeforeSaving(stored$)))) {
      return false;
    }
    const named = type ?? this.freeUserType();
    if (!named) {
      this.notices.tell('noFreeOption');
      return false;
    }
    const taken = await firstValueFrom(this.readBeforeSaving(this.takenName(names, named.id)).pipe(orElse(null)));
    if (taken) {
      this.notices.tell(this.languageService.mapTranslateParameter('isAlreadyExistMessage', taken));
    }
    if (taken !== '') {
      return false;
    }
    if (!type) {
      return this.open(named as UserTypePermissions, names);
    }
    const isNamed = await firstValueFrom(this.languageService.replaceTranslations(type.translationKey, names, known));
    if (isNamed) {
      this.languageService.announceUpdate();
    }
    return isNamed;
  }

  /** Whoever still belongs to the user type goes over to another one first. */
  async remove(type: UserTypePermissions, newType?: number): Promise<void> {
    const free = { ...type, order: -1, membersCount: 0 };
    const name = this.languageService.translate(type.translationKey);
    const isRemoved = await this.saved.change(
      (types) => {
        const left = inUse(types).filter(({ id }) => id !== type.id);
        const { membersCount: moved } = types.find(({ id }) => id === type.id)!;
        return arrangeTypes(
          types.map((other) => (other.id === newType ? { ...other, membersCount: other.membersCount + moved } : other)),
          left.map(({ id }) => id),
        );
      },
      (types) =>
        (newType
          ? this.readBeforeSaving(of(inUse(types).find(({ id }) => id === newType))).pipe(
              switchMap(() => this.post('/EditUserType', { oldType: type.id, newType })),
              switchMap(() => this.post('', [...inUse(types), free].map(itemOf))),
            )
          : this.close(free, inUse(types))
        ).pipe(
          // Only now, as one that could not be deleted keeps its name, and before a new one takes its place.
          switchMap(() => this.languageService.removeAllTranslationsForKey(type.translationKey)),
        ),
    );
    // What the back end has made of it shows in any case.
    await this.saved.refresh();
    if (isRemoved) {
      this.notices.tell(this.languageService.mapTranslateParameter('removedMessage', name));
      // Reports count only those that nobody belonged to.
      if (!newType) {
        this.eventLogService.log('adminend', 'affiliations_delete', { target: `Affiliatie id: ${type.id}` });
      }
    }
  }

  /** It is named once it is in use: somebody else may have wanted the same place, and was refused. */
  private async open(slot: UserTypePermissions, names: readonly FieldTranslation[]): Promise<boolean> {
    const others = this.activeUserTypes() ?? [];
    const type = { ...withFirstRights(slot, others), order: others.length + 1 };
    const isOpen = await firstValueFrom(
      this.post('/NewUserType', this.changeOf(type, [...others, type], 'new')).pipe(
        switchMap(() => this.languageService.replaceTranslations(type.translationKey, names)),
        switchMap((isNamed) =>
          isNamed ? of(true) : this.close({ ...type, order: -1 }, others).pipe(map(() => false)),
        ),
        orElse(false),
      ),
    );
    await this.saved.refresh();
    if (isOpen) {
      const name = this.languageService.translate(type.translationKey);
      this.notices.tell(this.languageService.mapTranslateParameter('createdMessage', name));
    }
    return isOpen;
  }

  private close(type: UserTypePermissions, others: readonly UserTypePermissions[]): Observable<unknown> {
    return this.post('/NewUserType', this.changeOf(withoutRights(type), [...others, type], 'removed'));
  }

  private changeOf(type: UserTypePermissions, types: readonly UserTypePermissions[], id: 'new' | 'removed') {
    return {
      activeUserTypes: types.map(itemOf),
      actions: { ...groupOf(type, id), actions: actionItems(type, ['view', 'create', 'switch']) },
      related: relationGroups(type, types),
    };
  }

  /** The name that another user type has in the same language, whatever its capitals; an empty text without one. */
  private takenName(names: readonly FieldTranslation[], id: number): Observable<string> {
    const others = (this.activeUserTypes() ?? []).filter((type) => type.id !== id);
    const plain = (name: string) => name.trim().toLowerCase();
    return others.length === 0
      ? of('')
      : forkJoin(others.map(({ translationKey }) => this.languageService.getAllKeyTranslations(translationKey))).pipe(
          map((translations) => {
            const isTaken = (name: FieldTranslation) =>
              translations
                .flat()
                .some(
                  (other) =>
                    other.sharedLanguageId === name.sharedLanguageId && plain(other.value) === plain(name.value),
                );
            return names.find(isTaken)?.value.trim() ?? '';
          }),
        );
  }

  private async change(
    id: number,
    change: (type: UserTypePermissions) => UserTypePermissions,
    save: (type: UserTypePermissions, types: readonly UserTypePermissions[]) => Observable<unknown>,
  ): Promise<boolean> {
    const isSaved = await this.saved.change(
      (types) => types.map((type) => (type.id === id ? change(type) : type)),
      (types) =>
        this.readBeforeSaving(of(inUse(types).find((type) => type.id === id))).pipe(
          switchMap((type) => save(type, types)),
        ),
    );
    if (isSaved) {
      this.languageService.announceUpdate();
      // The administrator may belong to this user type.
      this.znAuthService.getPermissions().subscribe({ error: failureIsTold });
    }
    return isSaved;
  }

  private post(path: string, body: unknown): Observable<unknown> {
    return this.znApiService.post(`/Permission${path}`, body);
  }
}

const itemOf = ({ id, order, translationKey, membersCount }: UserTypeItem): UserTypeItem => ({
  id,
  order,
  translationKey,
  membersCount,
});

/** With the pages goes what can be written on them. */
const kindsOf = { view: ['view', 'create'], create: ['create'], simple: ['switch'], new: [], removed: [] } as const;

const groupOf = (type: UserTypePermissions, id: PermissionActionGroup['id']): PermissionActionGroup => ({
  id,
  userTypeId: type.id,
  translationKey: '',
  label: '',
  actions: actionItems(type, kindsOf[id]),
});
