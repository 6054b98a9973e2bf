import { CdkDrag, CdkDragHandle, CdkDragPreview, CdkDropList, moveItemInArray } from '@angular/cdk/drag-drop';
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  contentChild,
  inject,
  Injector,
  input,
  output,
  signal,
  TemplateRef,
} from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { MobileService } from '../../core/device/mobile.service';
import { LanguageService } from '../../core/translations/language.service';
import type { TitleNaming } from '../../core/translations/translation-key-value';
import type { FieldTranslationSubmit } from '../dialogs/field-translation';
import { FieldTranslationDialogComponent } from '../dialogs/field-translation-dialog.component';
import { injectAsk } from '../dialogs/ready-made/ask';
import { CustomMoreMenuComponent } from '../menus/custom-more-menu.component';
import { EditDeleteMenuBuilder } from '../menus/edit-delete-menu-builder';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { MatrixColumn, MatrixLine, MatrixRow, MatrixSwitch } from './matrix-row';

/** How many columns show at once, beside the names and on a card of their own. */
const WIDE = 5;
const NARROW = 3;

/**
 * Switches in rows and columns, such as options and the user types that get them. Rows can be named, added up to a
 * limit, ordered and deleted; the page saves each change and passes the rows in again.
 *
 * A template inside it stands beside the label of each line and gets the line.
 */
@Component({
  selector: 'zn-type-matrix',
  imports: [
    CdkDrag,
    CdkDragHandle,
    CdkDragPreview,
    CdkDropList,
    CustomMoreMenuComponent,
    FieldTranslationDialogComponent,
    MatIcon,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './type-matrix.component.html',
  styleUrl: './type-matrix.component.scss',
})
export class TypeMatrixComponent {
  private readonly languageService = inject(LanguageService);
  private readonly injector = inject(Injector);
  private readonly ask = injectAsk();

  readonly columns = input<readonly MatrixColumn[]>([]);
  readonly rows = input<readonly MatrixRow[]>([]);
  /** Text key above the names of the rows. */
  readonly headingKey = input('option');
  /** Text key before the titles of the columns. */
  readonly columnsKey = input<string>();
  readonly maxRows = input(5);
  /** Of a row's name, in each language. */
  readonly maxTitleLength = input(100);
  /** Text keys of the dialog that names a row. */
  readonly newTitleKey = input.required<string>();
  readonly editTitleKey = input.required<string>();
  /** Saves the names of a row and answers whether that was done: until then the dialog keeps what was typed. */
  readonly name = input.required<(naming: TitleNaming) => Promise<boolean>>();

  readonly switched = output<MatrixSwitch>();
  /** Title keys in their new order. */
  readonly moved = output<string[]>();
  readonly removed = output<MatrixRow>();

  protected readonly lineTemplate = contentChild<TemplateRef<{ $implicit: MatrixLine }>>(TemplateRef);
  protected readonly isMobile = inject(MobileService).isMobileModeOn;
  private readonly width = computed(() => (this.isMobile() ? NARROW : WIDE));
  private readonly lastStart = computed(() => Math.max(0, this.columns().length - this.width()));
  /** First column that shows. Each line on a phone has its own, the others share that of line 0. */
  private readonly starts = signal<Readonly<Record<number, number>>>({});

  protected readonly menu = computed(() =>
    EditDeleteMenuBuilder.buildEditDeleteMenu(
      this.languageService.translate('edit'),
      this.languageService.translate('delete'),
    ),
  );
  protected readonly isNaming = signal(false);
  protected readonly keyToName = signal<string | undefined>(undefined);

  protected startOf(lineId: number): number {
    return Math.min(this.starts()[this.isMobile() ? lineId : 0] ?? 0, this.lastStart());
  }

  protected columnsOf(lineId: number): readonly MatrixColumn[] {
    const start = this.startOf(lineId);
    return this.columns().slice(start, start + this.width());
  }

  protected hasLater(lineId: number): boolean {
    return this.startOf(lineId) < this.lastStart();
  }

  protected shift(lineId: number, step: number): void {
    this.starts.update((starts) => ({ ...starts, [this.isMobile() ? lineId : 0]: this.startOf(lineId) + step }));
  }

  protected move(previousIndex: number, currentIndex: number): void {
    const keys = this.rows().map(({ titleKey }) => titleKey);
    moveItemInArray(keys, previousIndex, currentIndex);
    this.moved.emit(keys);
  }

  protected moveByKey(event: Event, previousIndex: number, currentIndex: number): void {
    event.preventDefault();
    if (this.rows()[currentIndex]) {
      this.move(previousIndex, currentIndex);
      // The browser drops the focus of an element that moves.
      afterNextRender(() => (event.target as HTMLElement).focus(), { injector: this.injector });
    }
  }

  protected askName(titleKey?: string): void {
    this.keyToName.set(titleKey);
    this.isNaming.set(true);
  }

  protected readonly saveName = ({ translations, known }: FieldTranslationSubmit): Promise<boolean> =>
    this.name()({ titleKey: this.keyToName(), texts: translations, known });

  protected async remove(row: MatrixRow): Promise<void> {
    const isSure = await this.ask({
      dialogTitle: this.languageService.translate(row.titleKey),
      dialogContentKey: 'areYouSureYouWantToDeleteThisOption',
      approveButtonTextKey: 'categoryFieldsBtnApprove',
      isWarning: true,
    });
    if (isSure) {
      this.removed.emit(row);
    }
  }
}
