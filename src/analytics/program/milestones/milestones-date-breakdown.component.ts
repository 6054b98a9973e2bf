/*
 * Draws the completion dates of milestones as lines, below a carousel of cards that switch them on
 * and off. The switched-on cards are held as indexes into the shortened list, and lines and
 * colours are both picked by those indexes. A card and its line therefore agree in colour as long
 * as all of them count from the same list.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { CarouselComponent } from '../../../shared/lists/carousel.component';
import { manyColours } from '../../charts/chart-colours';
import { PlatformCardComponent } from '../../charts/platform-card.component';
import { PlotComponent } from '../../charts/plot.component';
import type { MilestoneByDate } from './milestone-figures';

/** When milestones were completed: a line for each one whose card is switched on, in its colour. */
@Component({
  selector: 'milestones-date-breakdown',
  imports: [CarouselComponent, PlatformCardComponent, PlotComponent],
  template: `
    <zn-carousel [cards]="milestones()">
      <ng-template let-index="index" let-milestone>
        <platform-card
          status="Completed"
          [color]="colours[index]!"
          [isActive]="activeCards().includes(index)"
          [name]="milestone.name"
          [subTitle]="'Milestone ' + (index + 1)"
          [value]="milestone.value"
          (toggled)="handleToggle(index)"
        />
      </ng-template>
    </zn-carousel>
    @if (dataSource().length) {
      <zn-plot label="By date" [colours]="shownColours()" [series]="dataSource()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s-4);
      min-inline-size: 0;
    }
  `,
})
export class MilestonesDateBreakdownComponent {
  readonly model = input.required<readonly MilestoneByDate[]>();

  protected readonly colours = manyColours;
  /** As many as there are colours to tell them apart. */
  protected readonly milestones = computed(() => this.model().slice(0, manyColours.length));
  /**
   * Back to the first card alone whenever new figures come in, since old indexes could point at
   * other milestones.
   */
  protected readonly activeCards = linkedSignal({ source: this.milestones, computation: (): number[] => [0] });
  /**
   * Keeps the order of the milestones, not that of the presses.
   */
  protected readonly dataSource = computed(() =>
    this.milestones().filter((_, index) => this.activeCards().includes(index)),
  );
  /**
   * Filtered the same way as the lines, so both lists run in step: with cards 3 and 1 on, the
   * lines are milestones 1 and 3 and the colours are numbers 1 and 3.
   */
  protected readonly shownColours = computed(() => {
    const shown = manyColours.filter((_, index) => this.activeCards().includes(index));
    return shown.length ? shown : manyColours;
  });

  /**
   * Makes a new array each time, as a signal given the same one back would not tell its readers.
   * The last card may be switched off too, and the plot then goes away.
   */
  protected handleToggle(index: number): void {
    this.activeCards.update((active) =>
      active.includes(index) ? active.filter((other) => other !== index) : [...active, index],
    );
  }
}
