import { COMMA, ENTER } from '@angular/cdk/keycodes';
import { Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatAutocompleteModule, type MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { MatChipsModule } from '@angular/material/chips';
import { MatIcon } from '@angular/material/icon';
import { catchError, distinctUntilChanged, of, Subject, switchMap, takeUntil, tap, timer } from 'rxjs';
import { hasWords } from '../../core/helpers/has-words';
import type { Label, LabelRelatedEntityType } from '../../core/labels/label';
import { FORM_FIELD } from '../form-field/form-field';
import { ValueAccessor } from '../form-field/value-accessor';
import { TranslatePipe } from '../pipes/translate.pipe';
import { LabelsService } from './labels.service';

/** Gives labels to a group, a folder or a resource: those that others use, and new ones. Its value is their list. */
@Component({
  selector: 'labels-control',
  imports: [FORM_FIELD, MatAutocompleteModule, MatChipsModule, MatIcon, TranslatePipe],
  templateUrl: './labels-control.component.html',
  styles: `
    mat-form-field {
      inline-size: 100%;
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: LabelsControlComponent, multi: true }],
})
export class LabelsControlComponent extends ValueAccessor<Label[]> {
  private readonly labelsService = inject(LabelsService);

  /** Whose labels are suggested. */
  readonly entityTypes = input.required<readonly LabelRelatedEntityType[]>();
  /** Suggests the labels of one group in place of the platform's. */
  readonly groupId = input<number | null>();
  /** Off where the page has a heading for it. */
  readonly showTitle = input(true);

  protected readonly separatorKeys = [ENTER, COMMA];
  protected readonly labels = signal<readonly Label[]>([]);
  protected readonly typed = new Subject<string>();
  /** The arrow keys have reached a suggestion. */
  protected readonly reached = new Subject<void>();
  protected readonly emptyText = () => '';
  private readonly found = signal<readonly Label[]>([]);
  protected readonly suggestions = computed(() =>
    this.found().filter(({ id }) => !this.labels().some((label) => label.id === id)),
  );

  constructor() {
    super();
    this.typed
      .pipe(
        distinctUntilChanged(),
        // One that was lit before these letters is no longer what Enter takes.
        tap((text) => this.found.update((labels) => labels.filter(({ name }) => hasWords(name, text)))),
        switchMap((text) =>
          timer(300).pipe(
            switchMap(() => this.search(text.trim())),
            // Another list would take it away, and Enter would make a label of what was typed.
            takeUntil(this.reached),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((labels) => this.found.set(labels));
  }

  writeValue(labels: unknown): void {
    this.labels.set(Array.isArray(labels) ? (labels as Label[]) : []);
  }

  /** Enter takes the suggestion that the arrow keys have reached, otherwise what was typed. */
  protected endToken(box: HTMLInputElement, { activeOption, panelOpen }: MatAutocompleteTrigger): void {
    if (!panelOpen || !activeOption) {
      this.add(box, { id: null, name: box.value });
    }
  }

  /** A label that is there already, in whatever case, stays as it is and moves to the end. */
  protected add(box: HTMLInputElement, { id, name }: Label): void {
    const text = name.trim();
    const isSame = (label: Label) => label.name.toLocaleLowerCase() === text.toLocaleLowerCase();
    if (text) {
      const label = this.labels().find(isSame) ?? { id, name: text };
      this.change([...this.labels().filter((other) => !isSame(other)), label]);
    }
    box.value = '';
    this.found.set([]);
    this.typed.next('');
  }

  protected leave(box: HTMLInputElement): void {
    this.add(box, { id: null, name: box.value });
    this.reportTouched();
  }

  protected remove(label: Label): void {
    this.change(this.labels().filter((other) => other !== label));
  }

  private change(labels: Label[]): void {
    this.labels.set(labels);
    this.report(labels);
  }

  private search(text: string) {
    return text
      ? // The gateway has told about the failure.
        this.labelsService.search(text, this.entityTypes(), this.groupId()).pipe(catchError(() => of([])))
      : of([]);
  }
}
