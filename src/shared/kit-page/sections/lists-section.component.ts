import { JsonPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import type { Attachment } from '../../files/attachment';
import { LabelsListComponent } from '../../labels/labels-list.component';
import { CarouselComponent } from '../../lists/carousel.component';
import { PaginatorGoToComponent } from '../../lists/paginator-go-to.component';
import { ScrollTriggerComponent } from '../../lists/scroll-trigger.component';
import { SearchComponent } from '../../lists/search.component';
import { DndEditableListComponent } from '../../small-controls/dnd-editable-list.component';
import { SwitchComponent } from '../../small-controls/switch.component';
import { ChipLabelComponent } from '../../widgets/chip-label.component';
import { CopyToClipboardComponent } from '../../widgets/copy-to-clipboard.component';
import { CsvDownloadComponent } from '../../widgets/csv-download.component';
import { FileAttachmentComponent } from '../../widgets/file-attachment.component';
import { LoadFailureComponent } from '../../widgets/load-failure.component';
import { ReadMoreComponent } from '../../widgets/read-more.component';
import { SpinnerComponent } from '../../widgets/spinner.component';
import { KitStateComponent } from '../kit-state.component';

/** Searching, paging and ordering lists, and the small things on their rows. */
@Component({
  selector: 'kit-lists-section',
  imports: [
    CarouselComponent,
    ChipLabelComponent,
    CopyToClipboardComponent,
    CsvDownloadComponent,
    DndEditableListComponent,
    FileAttachmentComponent,
    JsonPipe,
    KitStateComponent,
    LabelsListComponent,
    LoadFailureComponent,
    PaginatorGoToComponent,
    ReadMoreComponent,
    ScrollTriggerComponent,
    SearchComponent,
    SpinnerComponent,
    SwitchComponent,
  ],
  template: `
    <kit-state name="Search and paging">
      <zn-search freeText="rowing" [shouldDisplayFilter]="true" (changeSearch)="report.set($event)" />
      <zn-scroll-trigger
        height="220px"
        [isScrollEnd]="rows().length > 60"
        [scroll]="true"
        [scrollWindow]="false"
        (scrolled)="addRows()"
      >
        @for (row of rows(); track row) {
          <p class="row">Row {{ row }}</p>
        }
      </zn-scroll-trigger>
      <zn-paginator-go-to
        [length]="101"
        [pageSizeOptions]="[10, 50]"
        [showFirstLastButtons]="true"
        (page)="report.set($event)"
      />
      <output class="small">{{ report() | json }}</output>
    </kit-state>
    <kit-state name="Order">
      <zn-dnd-editable-list [(items)]="items">
        <ng-template let-item="item">{{ item }}</ng-template>
      </zn-dnd-editable-list>
    </kit-state>
    <kit-state name="Side by side">
      <zn-carousel [cards]="items()">
        <ng-template let-item
          ><button type="button" class="card">{{ item }}</button></ng-template
        >
      </zn-carousel>
    </kit-state>
    <kit-state name="Did not arrive">
      <zn-load-failure (retry)="report.set('again')" />
    </kit-state>
    <kit-state name="Switches">
      <zn-switch id="kit-switch" [isChecked]="true">Show upcoming events</zn-switch>
      <zn-switch labelPosition="before"
        >Show recent jobs, with a label that is so long that it needs a second line</zn-switch
      >
      <zn-switch [isDisabled]="true">Switched off by the administrator</zn-switch>
    </kit-state>
    <kit-state name="Small things">
      <div class="line">
        <zn-chip-label>Rowing</zn-chip-label>
        <zn-chip-label [maxWidth]="120">Friends of the museum of small boats</zn-chip-label>
        <zn-copy-to-clipboard>
          <span zn-copy-to-clipboard-insert-before>https://larkmoor.example/join</span>
        </zn-copy-to-clipboard>
        <zn-csv-download label="Members" url="/missing" fileName="members.csv" />
      </div>
      <labels-list [labels]="[{ name: 'Profession' }, { name: 'Region' }, { name: 'Sport' }]" [maxVisible]="2" />
      <zn-read-more
        text="Twenty-two boats, six decades of blazers and exactly one person in the water."
        [maxLength]="40"
      />
      @for (file of files; track file) {
        <zn-file-attachment [file]="file" />
      }
      <zn-spinner />
    </kit-state>
  `,
  host: { class: 'stack' },
})
export class ListsSectionComponent {
  protected readonly report = signal<unknown>('');
  protected readonly rows = signal(Array.from({ length: 20 }, (_, index) => index + 1));
  protected readonly items = signal([
    'Mathematics',
    'Physics',
    'A subject with a name that fills more than its row on a phone',
    'Music',
  ]);
  protected readonly files: readonly Attachment[] = [
    {
      name: 'Minutes of the very long annual meeting.pdf',
      type: 'application/pdf',
      prepared: signal(new File([], 'Minutes.pdf')),
    },
    { name: 'boat.png', type: 'image/png', prepared: signal(null) },
  ];

  protected addRows(): void {
    this.rows.update((rows) => [...rows, ...rows.slice(0, 20).map((row) => rows.length + row)]);
  }
}
