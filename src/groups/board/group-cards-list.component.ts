import { Component, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import type { Group } from '../../core/groups/group';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ImgDirective } from '../../shared/directives/img.directive';
import { LabelsListComponent } from '../../shared/labels/labels-list.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Groups as square cards, each of which opens its group. */
@Component({
  selector: 'group-cards-list',
  imports: [ImgDirective, LabelsListComponent, MatIcon, RouterLink, TranslatePipe],
  template: `
    @for (group of groups() ?? []; track group.id) {
      <article class="card flush" [style.--place]="$index">
        <div class="tile-pic">
          @if (group.logoUrl) {
            <img alt="" [src]="group.logoUrl" />
          } @else {
            <mat-icon class="i">groups</mat-icon>
          }
        </div>
        <div class="about">
          <h3 class="cut" dir="auto">
            <a class="name whole" [routerLink]="['/groups', group.id]" (click)="log(group)">{{ group.name }}</a>
          </h3>
          @if (group.labels?.length) {
            <labels-list
              [labels]="group.labels"
              [maxVisible]="2"
              [maxWidth]="isMobileModeOn() && group.labels!.length > 1 ? 48 : 92"
            />
          }
        </div>
      </article>
    } @empty {
      @if (groups()) {
        <p class="soft">{{ 'noGroupsWereFound' | translate }}</p>
      } @else {
        @for (bone of [1, 2, 3, 4]; track bone) {
          <div inert class="card flush">
            <div class="tile-pic"><span class="bone"></span></div>
            <div class="about">
              <span class="bone" style="inline-size: 70%"></span><span class="bone" style="inline-size: 30%"></span>
            </div>
          </div>
        }
      }
    }
  `,
  styleUrl: './group-cards-list.component.scss',
})
export class GroupCardsListComponent {
  private readonly eventLogService = inject(EventLogService);

  /** Null while they load: outlines stand for them. */
  readonly groups = input.required<readonly Pick<Group, 'id' | 'name' | 'logoUrl' | 'labels'>[] | null>();
  /** Name of the usage event of a chosen card. */
  readonly testIdValue = input('group_click');

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  protected log({ id, labels }: Pick<Group, 'id' | 'labels'>): void {
    this.eventLogService.log('userend', this.testIdValue(), {
      target: String(id),
      type: `labeled=${labels?.length ? 'yes' : 'no'}`,
    });
  }
}
