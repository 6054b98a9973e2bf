/*
 * Shows the fields of a folder on a form group that belongs to the parent. It neither builds the
 * form nor sends it: the parent passes in the group and the saving state, and does the work when
 * save is emitted.
 */
import { Component, inject, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { MobileService } from '../../core/device/mobile.service';
import { LabelRelatedEntityType } from '../../core/labels/label';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { followForm } from '../../shared/form-field/follow-form';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { LabelsControlComponent } from '../../shared/labels/labels-control.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { CoverImageControlComponent } from '../cover/cover-image-control.component';
import { CoverImageType } from '../model/cover-image';
import { injectLibrary } from '../services/library';
import { FOLDER_DESCRIPTION_LENGTH, FOLDER_NAME_LENGTH, type FolderForm } from './folder-form';
import { injectUserTypes } from './user-types';

/** The fields of a folder. */
@Component({
  selector: 'folder-form',
  imports: [
    CoverImageControlComponent,
    FieldErrorPipe,
    FORM_FIELD,
    LabelsControlComponent,
    LoadFailureComponent,
    MatInput,
    ReactiveFormsModule,
    SaveBarComponent,
    SelectFilterComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './folder-form.component.html',
})
export class FolderFormComponent {
  readonly group = input.required<FolderForm>();
  readonly isNew = input(false);
  readonly isSaving = input(false);
  /**
   * Emits no values, as the parent already holds the group and reads them from there.
   */
  readonly save = output();

  protected readonly groupId = injectLibrary().groupId;
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  /**
   * Templates reach members of the class but not imports, so the enum is repeated as a field.
   */
  protected readonly CoverImageType = CoverImageType;
  /**
   * The same constants feed the validators, so the template and the check agree on 100 characters
   * for the name and 255 for the description.
   */
  protected readonly nameLength = FOLDER_NAME_LENGTH;
  protected readonly descriptionLength = FOLDER_DESCRIPTION_LENGTH;
  protected readonly entityTypes = [LabelRelatedEntityType.Folders];
  /**
   * Both are passed as functions because a required input has no value yet while the fields are
   * initialised; reading group() at this point would throw.
   */
  protected readonly userTypes = injectUserTypes(
    () => this.group().controls.whoCanView,
    () => this.isNew(),
  );

  constructor() {
    // Takes the signal itself and not its value, which is not yet set in the constructor.
    followForm(this.group);
  }
}
