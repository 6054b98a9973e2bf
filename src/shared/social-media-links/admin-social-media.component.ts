import { Component, computed, effect, inject, input, linkedSignal, output, signal } from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule, type ValidatorFn, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { ObjectHelper } from '../../core/helpers/object-helper';
import { SocialMediaType, SocialMediaTypeNames } from '../../core/member/social-media-type';
import { listOver } from '../../core/saving/changes-over';
import { settle } from '../../core/saving/settle';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { UrlValidators } from '../../core/validators/url-validators';
import { injectAsk } from '../dialogs/ready-made/ask';
import { FieldErrorPipe } from '../form-field/field-error.pipe';
import { FORM_FIELD } from '../form-field/form-field';
import { FoldCardComponent } from '../page-layout/fold-card.component';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { SocialMediaLinkItem } from './social-media-link-item';

const MOST_LINKS = 3;

const networks = [
  { name: 'facebook', type: SocialMediaType.Facebook, id: 'linkfb' },
  { name: 'twitter', type: SocialMediaType.Twitter, id: 'linktw' },
  { name: 'youtube', type: SocialMediaType.Youtube, id: 'linkyt' },
] as const;
type Network = (typeof networks)[number];

/** A field that was added and never used is left out; one that was emptied has to be removed. */
const notEmptied: ValidatorFn = (control) => (control.dirty ? Validators.required(control) : null);

const isShown = ({ socialMediaCategoryType }: SocialMediaLinkItem) =>
  networks.some(({ type }) => type === socialMediaCategoryType);

const keyOf = ({ socialMediaCategoryType, urlLink }: SocialMediaLinkItem) => `${socialMediaCategoryType} ${urlLink}`;

const linkControl = (address = '') =>
  new FormControl(address, { nonNullable: true, validators: [notEmptied, UrlValidators.urlValidator] });

/** The pages of the community, or of a group, in social networks. The page around it stores them. */
@Component({
  selector: 'zn-social-media',
  imports: [FieldErrorPipe, FORM_FIELD, FoldCardComponent, MatIcon, MatInput, ReactiveFormsModule, TranslatePipe],
  templateUrl: './admin-social-media.component.html',
})
export class AdminSocialMediaComponent {
  private readonly eventLogService = inject(EventLogService);
  private readonly ask = injectAsk();

  readonly socialMediaLinks = input<readonly SocialMediaLinkItem[]>([]);
  readonly showSaveButton = input(false);
  readonly isSaving = input(false);
  readonly submitData = output<SocialMediaLinkItem[]>();

  readonly socialMediaLinksForm = new FormGroup({
    facebook: new FormArray<FormControl<string>>([]),
    twitter: new FormArray<FormControl<string>>([]),
    youtube: new FormArray<FormControl<string>>([]),
  });

  protected readonly networks = networks;
  protected readonly mostLinks = MOST_LINKS;
  /** The first links open the card, and deleting the last one leaves it open. */
  protected readonly isOpen = linkedSignal<number, boolean>({
    source: () => this.socialMediaLinks().length,
    computation: (count, before) => count > 0 || Boolean(before?.value),
  });
  protected readonly now = computed(() =>
    networks
      .filter(({ type }) => this.linksOf(type).length)
      .map(({ type }) => SocialMediaTypeNames[type])
      .join(' · '),
  );
  /** Networks of the links that were added and not reported yet. */
  private readonly added = signal<readonly Network['name'][]>([]);
  /** What the fields were filled with, or saved as last: what is missing there was removed here. */
  private known: readonly SocialMediaLinkItem[] = [];
  private sent = { links: this.known, fields: {} };

  constructor() {
    // What is being typed stays when the stored links arrive again.
    effect(() => {
      const links = this.socialMediaLinks();
      if (this.socialMediaLinksForm.pristine) {
        this.known = links;
        networks.forEach(({ name, type }) => this.fill(this.fieldsOf(name), this.linksOf(type)));
      }
    });
  }

  /** Links that were not touched keep their ids. */
  getSocialMediaInput(): SocialMediaLinkItem[] {
    this.added().forEach((type) => this.eventLogService.log('adminend', 'social_create', { type }));
    this.added.set([]);
    const links = networks.flatMap(({ name, type }) =>
      this.fieldsOf(name)
        .getRawValue()
        .filter((address) => address.trim())
        .map(
          (address) =>
            this.linksOf(type).find(({ urlLink }) => urlLink === address) ?? {
              id: 0,
              socialMediaCategoryType: type,
              urlLink: address.trim(),
            },
        ),
    );
    this.sent = { links, fields: this.socialMediaLinksForm.getRawValue() };
    return links;
  }

  /** Puts what was added, edited and removed here into the links that are stored by then. */
  changesFor(links: readonly SocialMediaLinkItem[]): (stored: readonly SocialMediaLinkItem[]) => SocialMediaLinkItem[] {
    const { known } = this;
    return (stored) => listOver(stored.filter(isShown), known, links, keyOf);
  }

  isComponentDirty(): boolean {
    return this.socialMediaLinksForm.dirty;
  }

  /** For the page, once the links are stored. */
  takeSaved(): void {
    this.known = this.sent.links;
    settle(this.socialMediaLinksForm, this.sent.fields);
  }

  protected fieldsOf(name: Network['name']): FormArray<FormControl<string>> {
    return this.socialMediaLinksForm.controls[name];
  }

  protected add(name: Network['name']): void {
    this.fieldsOf(name).push(linkControl());
    this.added.update((names) => [...names, name]);
  }

  protected async remove(name: Network['name'], field: FormControl<string>): Promise<void> {
    const isSure =
      !field.value ||
      (await this.ask({
        dialogContentKey: 'AreYouSureYouWantToDeleteThisLink',
        approveButtonTextKey: 'delete',
        isWarning: true,
      }));
    const fields = this.fieldsOf(name);
    const index = fields.controls.indexOf(field);
    if (isSure && index >= 0) {
      fields.removeAt(index);
      fields.markAsDirty();
      this.added.update((names) => names.filter((_, place) => place !== names.indexOf(name)));
    }
  }

  protected submit(): void {
    this.submitData.emit(this.getSocialMediaInput());
  }

  /** Fields that say the same already stay, with the focus. */
  private fill(fields: FormArray<FormControl<string>>, links: readonly SocialMediaLinkItem[]): void {
    const addresses = links.map(({ urlLink }) => urlLink);
    if (!ObjectHelper.isDeepEqual(fields.getRawValue(), addresses)) {
      fields.clear();
      addresses.forEach((address) => fields.push(linkControl(address)));
    }
  }

  private linksOf(type: SocialMediaType): SocialMediaLinkItem[] {
    return this.socialMediaLinks().filter(({ socialMediaCategoryType }) => socialMediaCategoryType === type);
  }
}
