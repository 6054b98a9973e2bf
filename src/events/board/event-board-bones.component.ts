import { Component } from '@angular/core';

/** Stands where an event will be as soon as it has arrived. */
@Component({
  selector: 'event-board-bones',
  template: `
    <div class="card pictured">
      <div class="tile-pic"><span class="bone"></span></div>
      <div class="pad stack">
        <span class="bone" style="inline-size: 70%"></span>
        <span class="bone" style="inline-size: 40%"></span>
        <span class="bone" style="inline-size: 55%"></span>
      </div>
    </div>
  `,
  styleUrl: './pictured-card.scss',
  host: { 'aria-busy': 'true' },
})
export class EventBoardBonesComponent {}
