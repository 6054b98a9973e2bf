import { Component, input, linkedSignal, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { LabelRelatedEntityType } from '../../core/labels/label';
import { ChosenFileComponent } from '../../shared/files/chosen-file.component';
import { FileDropComponent } from '../../shared/files/file-drop.component';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { followForm } from '../../shared/form-field/follow-form';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { LabelsControlComponent } from '../../shared/labels/labels-control.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { CoverImageControlComponent } from '../cover/cover-image-control.component';
import { type Resource, ResourceType } from '../model/resource';
import { injectLibrary } from '../services/library';
import { DESCRIPTION_LENGTH, NAME_LENGTH, type ResourceForm } from './resource-form';
import { injectUserTypes } from './user-types';

/** The fields of a file, a picture or a link. The page or dialog around it saves them. */
@Component({
  selector: 'resource-form',
  imports: [
    ChosenFileComponent,
    CoverImageControlComponent,
    FieldErrorPipe,
    FileDropComponent,
    FORM_FIELD,
    LabelsControlComponent,
    LoadFailureComponent,
    MatInput,
    ReactiveFormsModule,
    SendingDirective,
    TranslatePipe,
    SelectFilterComponent,
  ],
  templateUrl: './resource-form.component.html',
  host: { class: 'stack' },
})
export class ResourceFormComponent {
  readonly group = input.required<ResourceForm>();
  /** The one that is being changed. */
  readonly resource = input<Resource>();
  /** Of the upload, in percent; null while nothing is on its way. */
  readonly progress = input<number | null>(null);

  readonly uploadCancelled = output();

  protected readonly groupId = injectLibrary().groupId;
  protected readonly userTypes = injectUserTypes(
    () => this.group().controls.whoCanView,
    () => !this.resource(),
  );
  protected readonly Type = ResourceType;
  protected readonly nameLength = NAME_LENGTH;
  protected readonly descriptionLength = DESCRIPTION_LENGTH;
  protected readonly entityTypes = [LabelRelatedEntityType.Resources, LabelRelatedEntityType.Folders];
  /** Goes when the member wants to choose another file; until then the stored one stays. */
  protected readonly storedFile = linkedSignal(() => this.resource()?.file ?? null);
  private lentName = '';

  constructor() {
    followForm(this.group);
  }

  /** The file lends its name to a resource that has none of its own. */
  protected takeFile(file: File | null): void {
    const { file: control, name } = this.group().controls;
    control.setValue(file);
    // The form alone: the platform's analytics count the fields that were filled in by hand.
    this.group().markAsDirty();
    if (file && (!name.value || name.value === this.lentName)) {
      this.lentName = file.name.replace(/\.\w+$/, '').slice(0, NAME_LENGTH);
      name.setValue(this.lentName);
    }
  }

  /** While it is on its way that only stops it. */
  protected removeFile(): void {
    if (this.progress() === null) {
      this.takeFile(null);
    } else {
      this.uploadCancelled.emit();
    }
  }
}
