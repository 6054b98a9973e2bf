/*
 * Manages which groups belong to the group of the page. The linked groups come from the store,
 * while the candidates for adding come straight from the service. Adding first counts the people
 * who would newly join and asks if there are some; removing asks each time. Both then dispatch an
 * action, and the outcome comes back through the action stream, where the constructor updates the
 * selection, the header count, the candidates and the notice. The parent group id has to be in the
 * store before any of these actions, since none of them carries it.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { NoticesService } from '../../../core/feedback/notices.service';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { orElse } from '../../../core/helpers/or-else';
import { LanguageService } from '../../../core/translations/language.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { SelectFilterComponent } from '../../../shared/selects/select-filter.component';
import { subgroupsFeature } from '../../subgroups/subgroups-state';
import { SubgroupsActions } from '../../subgroups/subgroups.actions';
import { type SubgroupItem, SubgroupsService } from '../../subgroups/subgroups.service';
import { SubgroupRowsComponent } from './subgroup-rows.component';
import { injectSubgroupsLog } from './subgroups-log';

/** Puts groups into a group, and takes them out of it. */
@Component({
  selector: 'group-admin-subgroups',
  imports: [
    MatIcon,
    ReactiveFormsModule,
    ScrollTriggerComponent,
    SelectFilterComponent,
    SubgroupRowsComponent,
    TranslatePipe,
  ],
  templateUrl: './group-admin-subgroups.component.html',
  styles: `
    zn-select-filter {
      flex: 1;
      min-inline-size: 0;
    }
  `,
  host: { class: 'stack narrow' },
})
export class GroupAdminSubgroupsComponent {
  private readonly store = inject(Store);
  private readonly subgroupsService = inject(SubgroupsService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly ask = injectAsk();
  private readonly groupOfPage = injectGroupOfPage();
  private readonly groupId = computed(() => this.groupOfPage()?.groupId);

  protected readonly log = injectSubgroupsLog();
  protected readonly subgroups = this.store.selectSignal(subgroupsFeature.selectSubgroups);
  /**
   * Ids of the candidates picked for adding. They stay picked when the question is declined or the
   * action fails, so the administrator can try again.
   */
  protected readonly chosen = new FormControl<number[]>([], { nonNullable: true });
  /**
   * True from the press until the addition has succeeded, failed or been called off. Each way out
   * of add() has to end in setting it back.
   */
  protected readonly isAdding = signal(false);
  private readonly candidates = rxResource({
    params: () => this.groupId(),
    stream: ({ params: groupId }) => this.subgroupsService.getAvailableSubgroupsCandidates(groupId),
  });
  /**
   * Empty while the first load runs or after it failed, as value() would throw then. During a
   * reload the former candidates stay available.
   */
  protected readonly available = computed(() => (this.candidates.hasValue() ? this.candidates.value() : []));

  constructor() {
    effect(() => {
      const groupId = this.groupId();
      if (groupId) {
        // Untracked, because opening also logs, and the log reads the group signal; the effect
        // should run again for another id only.
        untracked(() => this.open(groupId));
      }
    });
    // Injected here, and the streams below are set up here, because inject() and
    // takeUntilDestroyed() without an argument both need the injection context of the constructor.
    const actions$ = inject(Actions);
    actions$
      .pipe(ofType(SubgroupsActions.relateGroupsToParentGroupSuccessfully), takeUntilDestroyed())
      .subscribe(({ groupIds }) => {
        // What was chosen meanwhile waits for the next press.
        this.chosen.setValue(this.chosen.value.filter((id) => !groupIds.includes(id)));
        this.isAdding.set(false);
        this.showChange(groupIds.length, 'groupsSuccessfullyAdded');
      });
    // The action takes out one group at a time, hence the fixed -1.
    actions$
      .pipe(ofType(SubgroupsActions.removeSubgroupFromGroupSuccessfully), takeUntilDestroyed())
      .subscribe(() => this.showChange(-1, 'subgroupSuccessfullyDeleted'));
    // Only the adding state is released; selection and counts stay, since nothing was changed.
    actions$
      .pipe(ofType(SubgroupsActions.actionErrorUnsuccess), takeUntilDestroyed())
      .subscribe(() => this.isAdding.set(false));
  }

  protected getMore(): void {
    this.store.dispatch(SubgroupsActions.getListOfSubgroups());
  }

  /** People who are not in the group yet come into it with theirs, so that is asked first. */
  protected async add(): Promise<void> {
    // Held for the whole method, so that the count, the question and the dispatched action concern
    // the same ids even if the selection changes during the waits.
    const groupIds = this.chosen.value;
    this.isAdding.set(true);
    this.log('adding_groups', groupIds.join());
    const newcomers = await firstValueFrom(
      this.subgroupsService.getCandidateMembersCount(this.groupId()!, groupIds).pipe(orElse(null)),
    );
    // With 0 newcomers the groups are added without a question, with 3 only after a yes. A null
    // from orElse means that the number is unknown, and nothing is added.
    if (newcomers === 0 || (newcomers && (await this.askAboutNewcomers(groupIds, newcomers)))) {
      this.store.dispatch(SubgroupsActions.relateGroupsToParentGroup({ groupIds }));
    } else {
      // Needed in this branch only: after a dispatch, the success or error action sets it back.
      this.isAdding.set(false);
    }
  }

  protected async remove({ id, name }: SubgroupItem): Promise<void> {
    const isSure = await this.ask({
      id: 'adminSubgroupsPageSubgroupDeleteConfirmationDialog',
      dialogContent: this.fill('removeSubgroupFromParentGroupConfirmation', { '#SubgroupName': name }),
      approveButtonTextKey: 'remove',
      isWarning: true,
    });
    if (isSure) {
      this.log('delete_group', id);
      this.store.dispatch(SubgroupsActions.removeSubgroupFromGroup({ subgroupId: id }));
    }
  }

  /**
   * The id goes first, because the action that fetches the list names no group.
   */
  private open(groupId: number): void {
    this.store.dispatch(SubgroupsActions.setParentGroupId({ groupId }));
    this.getMore();
    this.log('view');
  }

  private async askAboutNewcomers(groupIds: readonly number[], count: number): Promise<boolean> {
    // Names are looked up among the candidates, so an id that is no longer there is missing from
    // the text. Two names found, say A and B, give "A, B" and the plural text.
    const names = this.available()
      .filter(({ id }) => groupIds.includes(id))
      .map(({ name }) => name);
    const textKey = names.length > 1 ? 'addSubgroupsToParentGroupConfirmation' : 'addSubgroupToParentGroupConfirmation';
    const isSure = await this.ask({
      dialogTitle: `${this.languageService.translate('addUsersTo')} ${this.groupHeaderService.groupHeader().name}`,
      dialogContent: this.fill(textKey, {
        '#SubgroupName': names.join(', '),
        '#NumberOfSubgroupMembers': String(count),
      }),
      approveButtonTextKey: 'confirm',
    });
    this.log('popup_status', groupIds.join(), isSure ? 'confirm' : 'cancel');
    return Boolean(isSure);
  }

  /**
   * Puts each word in for all occurrences of its placeholder, the name of the parent group last.
   * The replacement is a function so that dollar signs in a name are taken literally.
   */
  private fill(key: string, words: Record<string, string>): string {
    const parent = { '#ParentGroupName': this.groupHeaderService.groupHeader().name ?? '' };
    return Object.entries({ ...words, ...parent }).reduce(
      (text, [placeholder, word]) => text.replaceAll(placeholder, () => word),
      this.languageService.translate(key),
    );
  }

  /**
   * The difference is added to the header as a signed number: 2 after two groups were added, -1
   * after a removal. The candidates are loaded again because groups that were just linked or
   * released change what can be chosen.
   */
  private showChange(difference: number, messageKey: string): void {
    this.groupHeaderService.setGroupHeaderSubgroupsData(difference);
    this.candidates.reload();
    this.notices.tell(messageKey);
  }
}
