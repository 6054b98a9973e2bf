import { CdkTrapFocus } from '@angular/cdk/a11y';
import { OverlayModule } from '@angular/cdk/overlay';
import {
  Component,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { hasWords } from '../../core/helpers/has-words';
import { LanguageService } from '../../core/translations/language.service';
import { ValueAccessor } from '../form-field/value-accessor';
import { TranslatePipe } from '../pipes/translate.pipe';
import { fieldText } from './field-text';
import { summariseSelection } from './selection-summary';

interface Entry {
  value: unknown;
  text: string;
  isDisabled?: boolean;
}

let nextId = 0;

/** A choice from a long list, with a search box over the options. */
@Component({
  selector: 'zn-select-filter',
  imports: [CdkTrapFocus, MatIcon, OverlayModule, TranslatePipe],
  templateUrl: './select-filter.component.html',
  styleUrl: './select-filter.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: SelectFilterComponent, multi: true }],
})
export class SelectFilterComponent extends ValueAccessor<unknown> {
  private readonly languageService = inject(LanguageService);
  private readonly injector = inject(Injector);

  /** Records of any kind; `valueTitle` and `displayTitle` name the fields that hold an option's value and text. */
  readonly options = input<readonly object[] | null>();
  readonly valueTitle = input.required<string>();
  readonly displayTitle = input.required<string>();
  /** The options' texts are translation keys. */
  readonly translateDisplay = input(true);
  readonly multiple = input(true);
  readonly placeholder = input('selectAnItem');
  readonly hint = input<string | null>();
  /** Offers "none", where one of translated options is chosen. */
  readonly enableReset = input(true);
  readonly required = input(false);
  /** The value that cannot be chosen, where options are not translated. */
  readonly disabledId = input<unknown>(null);
  readonly testIdValue = input('');
  /** Names the chosen entries in at most `maxChar` characters and counts the rest. */
  readonly isViewMore = input(false);
  readonly maxChar = input(50);
  readonly hasConfirmButton = input(false);
  readonly isConfirmButtonDisabled = input(false);
  readonly isComponentDisabled = input(false);
  /** Without it a missing choice is marked from the start. */
  readonly touched = input<boolean>();
  readonly selectionChange = output();
  readonly confirmClicked = output();

  protected readonly id = `zn-select-filter-${nextId++}`;
  protected readonly isOpen = signal(false);
  protected readonly search = signal('');
  protected readonly value = signal<unknown>(null);
  protected readonly isOff = computed(() => this.isComponentDisabled() || this.isDisabled());
  protected readonly isMissing = computed(
    () => this.required() && !this.chosen().length && (this.wasOpened() || (this.touched() ?? true)),
  );

  /** A form that nobody has touched marks the field, and says no more. */
  protected readonly isTold = computed(() => this.isMissing() && (this.wasOpened() || !!this.touched()));

  protected readonly entries = computed<Entry[]>(() => {
    const hasNone = this.translateDisplay() && this.enableReset() && !this.multiple();
    return [
      ...(hasNone ? [{ value: null, text: this.languageService.translate('none') }] : []),
      ...this.allEntries(),
    ].filter((entry) => hasWords(entry.text, this.search()));
  });
  protected readonly activeIndex = linkedSignal({ source: this.entries, computation: () => 0 });

  protected readonly summary = computed(() => {
    const chosen = this.chosen();
    const names = chosen.flatMap((value) => this.allEntries().find((entry) => entry.value === value)?.text ?? []);
    if (!this.isViewMore()) {
      return { text: names.join(', ') };
    }
    const { text, told } = summariseSelection(names, this.maxChar());
    const rest = chosen.length - told;
    return { text, rest: rest && text ? ` (+ ${rest} ${this.languageService.translate('More')})` : '' };
  });

  private readonly wasOpened = signal(false);
  private readonly chosen = computed<readonly unknown[]>(() => {
    const value = this.value();
    return Array.isArray(value) ? value : value === null || value === undefined || value === '' ? [] : [value];
  });
  private readonly allEntries = computed<Entry[]>(() =>
    ((this.options() ?? []) as Record<string, unknown>[]).map((option) => {
      const value = option[this.valueTitle()];
      const text = fieldText(option, this.displayTitle());
      // The back end names some texts by their number.
      const key = option[this.displayTitle()];
      return this.translateDisplay()
        ? { value, text: this.languageService.translate(typeof key === 'number' ? key : text) }
        : { value, text, isDisabled: this.disabledId() !== null && this.disabledId() === value };
    }),
  );

  writeValue(value: unknown): void {
    this.value.set(value);
  }

  protected isChosen(entry: Entry): boolean {
    return this.chosen().includes(entry.value);
  }

  /** The list begins at the first chosen entry. */
  protected open(): void {
    this.isOpen.set(true);
    this.activate(
      Math.max(
        0,
        this.entries().findIndex((entry) => this.isChosen(entry)),
      ),
    );
  }

  protected close(): void {
    this.isOpen.set(false);
    this.wasOpened.set(true);
    this.search.set('');
  }

  protected onSearchKey(event: KeyboardEvent): void {
    // The keys then belong to the word that is being composed, as in Japanese.
    if (event.isComposing) {
      return;
    }
    const entries = this.entries();
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step && entries.length) {
      event.preventDefault();
      this.activate((this.activeIndex() + step + entries.length) % entries.length);
    } else if (event.key === 'Enter') {
      event.preventDefault();
      this.choose(entries[this.activeIndex()]);
    }
  }

  protected choose(entry: Entry | undefined): void {
    if (!entry || entry.isDisabled) {
      return;
    }
    if (this.multiple()) {
      const others = this.chosen().filter((value) => value !== entry.value);
      this.change(this.isChosen(entry) ? others : [...others, entry.value]);
    } else {
      this.change(entry.value);
      this.close();
    }
    this.selectionChange.emit();
  }

  /** The listener reads the chosen values before they go. */
  protected onClickConfirm(): void {
    this.confirmClicked.emit();
    this.change('');
  }

  private activate(index: number): void {
    this.activeIndex.set(index);
    afterNextRender(() => document.getElementById(`${this.id}-${index}`)?.scrollIntoView({ block: 'nearest' }), {
      injector: this.injector,
    });
  }

  private change(value: unknown): void {
    this.value.set(value);
    this.report(value);
  }
}
