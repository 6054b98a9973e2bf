import { CdkDrag, CdkDragHandle, CdkDragPreview, CdkDropList, moveItemInArray } from '@angular/cdk/drag-drop';
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  contentChild,
  inject,
  Injector,
  input,
  model,
  output,
  TemplateRef,
} from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { MobileService } from '../../core/device/mobile.service';
import { TranslatePipe } from '../pipes/translate.pipe';

/** From where to where a row went. */
export interface RowMove {
  previousIndex: number;
  currentIndex: number;
}

/** What the page's row template gets. */
export interface RowContext<T> {
  $implicit: T;
  item: T;
  itemIndex: number;
}

/** Rows to drag into order, edit and remove. The page gives the row's template and binds `items` both ways. */
@Component({
  selector: 'zn-dnd-editable-list',
  imports: [CdkDrag, CdkDragHandle, CdkDragPreview, CdkDropList, MatIcon, NgTemplateOutlet, TranslatePipe],
  templateUrl: './dnd-editable-list.component.html',
  styleUrl: './dnd-editable-list.component.scss',
})
export class DndEditableListComponent<T> {
  private readonly injector = inject(Injector);

  readonly items = model<T[]>([]);
  readonly isDndEnabled = input(true);
  readonly isEditableList = input(true);
  readonly isRemovableList = input(true);
  /** Off for a page that asks first and removes the row itself. */
  readonly shouldDeleteItemOnRemove = input(true);
  readonly shouldHideControlsForMobile = input(true);

  readonly listItemEdit = output<number>();
  readonly listItemRemove = output<[index: number, item: T]>();
  readonly listItemDropSuccess = output<RowMove>();

  protected readonly isMobile = inject(MobileService).isMobileModeOn;
  protected readonly rowTemplate = contentChild.required<TemplateRef<RowContext<T>>>(TemplateRef);

  /** Records keep their row, and the focus in it, when they are read anew. */
  protected keyOf(item: T): unknown {
    return (item as { id?: unknown } | null)?.id || item;
  }

  protected edit(index: number): void {
    this.listItemEdit.emit(index);
  }

  protected remove(index: number): void {
    const item = this.items()[index]!;
    if (this.shouldDeleteItemOnRemove()) {
      this.items.update((items) => items.toSpliced(index, 1));
    }
    this.listItemRemove.emit([index, item]);
  }

  protected drop(move: RowMove): void {
    const items = [...this.items()];
    moveItemInArray(items, move.previousIndex, move.currentIndex);
    this.items.set(items);
    this.listItemDropSuccess.emit(move);
  }

  protected moveByKey(event: Event, previousIndex: number, currentIndex: number): void {
    event.preventDefault();
    if (this.items()[currentIndex] !== undefined) {
      this.drop({ previousIndex, currentIndex });
      // The browser drops the focus of an element that moves.
      afterNextRender(() => (event.target as HTMLElement).focus(), { injector: this.injector });
    }
  }
}
