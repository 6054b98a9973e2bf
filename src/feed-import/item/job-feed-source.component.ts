/*
 * Offers the possible sources of a job feed and, for the source that works with instances, a field
 * for the instance name. It holds no values of its own: it writes straight into the form that the
 * parent passes in, and the parent sees the changes there. Choosing a source resets the form
 * through chooseFeedSource, while typing an instance name refills the address through
 * symplicityAddress.
 */
import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { chooseFeedSource, type FeedForm, symplicityAddress } from './feed-form';
import { FeedSourceType } from '../model/import-feed';

/** Who offers the jobs. It is settled with the first save. */
@Component({
  selector: 'job-feed-source',
  imports: [FieldErrorPipe, FORM_FIELD, MatInput, ReactiveFormsModule, TranslatePipe],
  template: `
    @let source = form().controls.eFeedSourceType.value;
    <fieldset class="sources">
      <legend class="hidden">{{ 'feedSource' | translate }}</legend>
      @for (option of options; track option.id) {
        <label class="check pick">
          <input
            type="radio"
            [attr.name]="'feedSource' + id"
            [checked]="source === option.id"
            [disabled]="isLocked()"
            (change)="choose(option.id)"
          />
          <span>
            <span class="strong">{{ option.name ?? ('custom' | translate) }}</span>
            <br />
            <span class="small soft">{{ option.hintKey | translate }}</span>
          </span>
        </label>
      }
    </fieldset>
    @if (source === symplicity) {
      <mat-form-field>
        <mat-label>{{ 'instanceName' | translate }}</mat-label>
        <input matInput dir="ltr" [formControl]="form().controls.symplicityInstanceName" (input)="fillAddress()" />
        <mat-hint dir="ltr">{{ form().controls.url.value }}</mat-hint>
        <mat-error>{{ form().controls.symplicityInstanceName | fieldError: ('instanceName' | translate) }}</mat-error>
      </mat-form-field>
      @let url = form().controls.url;
      @if (url.touched && url.value && url.invalid) {
        <p class="error" role="alert">
          {{
            url.hasError('notUniqueUrl')
              ? ('feedAlreadyExistsError' | translate)
              : (url | fieldError: ('instanceName' | translate))
          }}
        </p>
      }
    }
  `,
  styles: `
    .sources {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 200px), 1fr));
      gap: var(--s-3);
    }

    .pick:has(:disabled:not(:checked)) {
      opacity: 0.5;
    }

    mat-hint {
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'stack' },
})
export class JobFeedSourceComponent {
  /**
   * Shared by all instances of the class. Radios with the same name in one form exclude each
   * other, so each component gets its own name: feedSource0, then feedSource1.
   */
  private static count = 0;

  readonly form = input.required<FeedForm>();
  /**
   * Disables the radios alone; the instance name can still be edited.
   */
  readonly isLocked = input(false);

  protected readonly id = JobFeedSourceComponent.count++;
  protected readonly symplicity = FeedSourceType.symplicity;
  /**
   * A null name makes the template show the translated word for custom. If a feed has a source
   * that is not listed here, no radio is checked.
   */
  protected readonly options = [
    { id: FeedSourceType.handshake, name: 'Handshake', hintKey: 'feedSourceNeedsAddress' },
    { id: FeedSourceType.symplicity, name: 'Symplicity', hintKey: 'feedSourceNeedsInstance' },
    { id: FeedSourceType.custom, name: null, hintKey: 'feedSourceNeedsMapping' },
  ];

  protected choose(source: FeedSourceType): void {
    // Typed address and instance name are lost here, even when the person goes back to the former
    // source.
    chooseFeedSource(this.form(), source);
  }

  protected fillAddress(): void {
    const { url, symplicityInstanceName } = this.form().controls;
    // Runs on each input, so the hint below the field follows the typing. A blank name gives an
    // empty address, which the required rule rejects.
    url.setValue(symplicityAddress(symplicityInstanceName.value));
    // Setting a value from code does not touch a control, and the template shows an address error
    // only for a touched one.
    url.markAsTouched();
  }
}
