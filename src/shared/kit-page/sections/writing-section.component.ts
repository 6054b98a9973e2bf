/*
 * Gathers rich text editors in several settings, a language switch, a message with texts per
 * language, an e-mail check and a designer. The editors write to separate form controls, so
 * changing one leaves the others alone. Two parts appear on demand: the letter opens in a dialog
 * and the designer replaces its button, each governed by a boolean signal. What the designer saves
 * is kept in a signal, and only the length of its JSON is displayed.
 */
import { JsonPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { FormControl, FormGroup, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { BeePluginType } from '../../designer/bee-plugin-type';
import { BeePluginComponent, type SavedDesign } from '../../designer/bee-plugin.component';
import { DialogComponent } from '../../dialogs/dialog.component';
import { EmailVerificationComponent } from '../../messages/email-verification.component';
import { LanguageToggleComponent } from '../../messages/language-toggle.component';
import type { LocalMessages } from '../../messages/local-message';
import { LocalMessageWithTitleComponent } from '../../messages/local-message-with-title.component';
import { RichTextComponent } from '../../rich-text/rich-text.component';
import { KitStateComponent } from '../kit-state.component';

/** The editors of formatted texts, messages and designs. */
@Component({
  selector: 'kit-writing-section',
  imports: [
    BeePluginComponent,
    DialogComponent,
    EmailVerificationComponent,
    JsonPipe,
    KitStateComponent,
    LanguageToggleComponent,
    LocalMessageWithTitleComponent,
    ReactiveFormsModule,
    RichTextComponent,
  ],
  template: `
    <kit-state name="Rich text">
      <zn-rich-text
        id="kit-rich-text"
        [formControl]="text"
        [height]="300"
        [hasInsertTemplate]="true"
        [imageMaxSize]="720"
      />
      <h3>Simple, empty, required, and short of room</h3>
      <zn-rich-text
        id="kit-simple-text"
        requiredMessage="enterDescription"
        textareaPlaceholder="What is it about?"
        [formControl]="simpleText"
        [height]="200"
        [isSimpleEditor]="true"
        [maxLength]="20"
      />
      <h3>Disabled</h3>
      <zn-rich-text id="kit-disabled-text" [formControl]="disabledText" [height]="160" [isSimpleEditor]="true" />
      <button type="button" class="btn" (click)="isDialogShown.set(true)">Write in a dialog</button>
      <zn-dialog title="Letter" [fullSize]="true" [(shouldShow)]="isDialogShown">
        <zn-rich-text id="kit-letter" [formControl]="letter" [height]="240" />
      </zn-dialog>
    </kit-state>
    <kit-state name="Language of the texts in a form">
      <zn-language-toggle [texts]="titles" [(languageId)]="languageId" />
    </kit-state>
    <kit-state name="Message in every language">
      <zn-local-message-with-title
        id="kit-message"
        [formControl]="message"
        [height]="240"
        [isRichTextSimpleEditor]="true"
        [showBodyTitle]="true"
      />
    </kit-state>
    <kit-state name="E-mail verification">
      <zn-email-verification email="hannah.brightwater@larkmoor.example" />
    </kit-state>
    <kit-state name="Designer">
      @if (isDesigning()) {
        <zn-bee-plugin beeToken="local" [pluginType]="survey" (onSave)="design.set($event)" />
        <output class="small">{{ design()?.json?.length | json }}</output>
      } @else {
        <button type="button" class="btn" (click)="isDesigning.set(true)">Open the designer</button>
      }
    </kit-state>
  `,
  host: { class: 'stack' },
})
export class WritingSectionComponent {
  /**
   * Must match a key in titles for a text to be there; 1 is the only one given at the start. The
   * toggle can change it through its two-way binding.
   */
  protected readonly languageId = signal(1);
  /**
   * A FormRecord, not a FormGroup, since its keys are language ids that need not be known in
   * advance. The title is nonNullable, so a reset returns it to 'Good morning' and not to null.
   */
  protected readonly titles = new FormRecord({
    1: new FormGroup({ title: new FormControl('Good morning', { nonNullable: true }) }),
  });
  protected readonly survey = BeePluginType.Survey;
  /**
   * Bound both ways: the button sets it to true, and the dialog can set it back when it closes.
   */
  protected readonly isDialogShown = signal(false);
  /**
   * Belongs to this component and not to the dialog, so the text written so far does not depend on
   * the dialog's content staying alive.
   */
  protected readonly letter = new FormControl('<p>Dear Hannah,</p>');
  protected readonly isDesigning = signal(false);
  /**
   * Null until the first save, hence the optional chaining in the template. A later save replaces
   * the earlier one.
   */
  protected readonly design = signal<SavedDesign | null>(null);

  protected readonly text = new FormControl(
    '<h2>Reunion weekend</h2><p>Dinner is at <b>seven</b> in the <a href="https://larkmoor.example">old library</a>.</p>',
  );
  /**
   * Starts empty to go with the editor that has a required message and a limit of 20.
   */
  protected readonly simpleText = new FormControl('');
  protected readonly disabledText = new FormControl({ value: 'Nobody can change this.', disabled: true });
  /**
   * Each language id holds a complete set of title, bodyTitle and content. The second entry marks
   * its paragraph with dir="rtl" inside the HTML, so the direction travels with the stored text.
   */
  protected readonly message = new FormControl<LocalMessages>({
    1: { title: 'Welcome to Larkmoor', bodyTitle: '', content: '<p>Good to have you here.</p>' },
    2184: { title: 'ברוכים הבאים', bodyTitle: '', content: '<p dir="rtl">טוב שבאתם.</p>' },
  });
}
