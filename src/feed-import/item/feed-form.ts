import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { FeedFormatType, type FeedRootElement, FeedSourceType, type ImportFeed } from '../model/import-feed';

/** Where the service keeps the feeds of its customers. */
const SYMPLICITY_DOMAIN = 'symplicity.com';
const INSTANCE_SUFFIX = '-csm';

/** What the back end expects of the sources that it knows. */
const presets: Record<number, Pick<ImportFeed, 'rootElement' | 'eFeedFormat'>> = {
  [FeedSourceType.handshake]: { rootElement: 'item', eFeedFormat: FeedFormatType.rss },
  [FeedSourceType.symplicity]: { rootElement: 'models', eFeedFormat: FeedFormatType.json },
  [FeedSourceType.custom]: { rootElement: '', eFeedFormat: FeedFormatType.rss },
};

export type FeedForm = ReturnType<typeof buildFeedForm>;

const required = <T>(value: T, validators: ValidatorFn[] = []) =>
  new FormControl(value, { nonNullable: true, validators: [Validators.required, ...validators] });

/** The name of an instance becomes part of an address. */
const hasNoBlanks: ValidatorFn = ({ value }) => (/\s/.test((value as string).trim()) ? { url: true } : null);

export function buildFeedForm(feed: ImportFeed, ...urlRules: ValidatorFn[]) {
  const form = new FormGroup({
    eFeedSourceType: required(feed.eFeedSourceType ?? FeedSourceType.custom),
    symplicityInstanceName: required(feed.symplicityInstanceName ?? '', [hasNoBlanks]),
    eFeedFormat: required(feed.eFeedFormat),
    url: required(feed.url, [Validators.maxLength(255), ...urlRules]),
    rootElement: required(feed.rootElement),
  });
  askForInstance(form.controls.symplicityInstanceName, feed.eFeedSourceType);
  return form;
}

/** A field that is not asked for must not hold up the form. */
function askForInstance(control: FormControl<string>, source?: FeedSourceType): void {
  if (source === FeedSourceType.symplicity) {
    control.enable();
  } else {
    control.disable();
  }
}

/** An address belongs to its source, so the next source starts without one. */
export function chooseFeedSource(form: FeedForm, eFeedSourceType: FeedSourceType): void {
  form.patchValue({ ...presets[eFeedSourceType], eFeedSourceType, url: '', symplicityInstanceName: '' });
  askForInstance(form.controls.symplicityInstanceName, eFeedSourceType);
  form.markAsUntouched();
  form.markAsDirty();
}

/** The address under which the service lists a customer's open jobs. */
export function symplicityAddress(instanceName: string): string {
  const name = instanceName.trim();
  return (
    name &&
    `https://${name.replace(INSTANCE_SUFFIX, '')}${INSTANCE_SUFFIX}.${SYMPLICITY_DOMAIN}/api/public/v1/jobs?page=1&perPage=500&approved=1`
  );
}

/** The element that was chosen stays if the feed has it; the only one of a feed is the right one. */
export function takeRootElements(
  { controls }: FeedForm,
  elements: readonly FeedRootElement[],
  isStored: boolean,
): void {
  const keys = elements.map(({ key }) => key);
  if (!isStored || !keys.includes(controls.rootElement.value)) {
    controls.rootElement.setValue(keys.length === 1 ? keys[0]! : '');
    controls.rootElement.markAsDirty();
  }
  controls.rootElement.markAsTouched();
}

/** Of feeds with the same address only the first one keeps it. */
export function uniqueFeedUrl(existingUrls: () => readonly string[], ownIndex: () => number): ValidatorFn {
  return ({ value }) => {
    const url = (value as string).toLowerCase();
    const first = url ? existingUrls().findIndex((other) => other.toLowerCase() === url) : -1;
    return first < 0 || first === ownIndex() ? null : { notUniqueUrl: true };
  };
}
