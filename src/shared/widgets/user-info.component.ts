import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { AvatarComponent } from '../people/avatar.component';

/** A person with a face, a name that leads to the profile, and up to two more lines. */
@Component({
  selector: 'zn-user-info',
  imports: [AvatarComponent, RouterLink],
  template: `
    <zn-avatar [alt]="alt()" [imgSrc]="photo() || defaultPhoto" />
    <div>
      <p class="who">
        <a class="name" dir="auto" [routerLink]="['/user', userId()]" (click)="onClick()">{{ person()[0] }}</a>
        @if (person()[3]; as attribute) {
          <span class="small soft">{{ attribute }}</span>
        }
      </p>
      @for (line of lines(); track $index) {
        <p class="small soft cut" dir="auto">{{ line }}</p>
      }
    </div>
  `,
  styles: `
    :host(.bare) {
      min-block-size: 0;
      padding: 0;
      margin-block-end: 10px;
    }

    :host(.ruled) {
      border-block-end: 1px solid var(--line);
    }
  `,
  host: { class: 'row', '[class.bare]': 'isNoPadding()', '[class.ruled]': 'isMobile() && !isNoPadding()' },
})
export class UserInfoComponent {
  private readonly eventLogService = inject(EventLogService);

  readonly photo = input<string | null>();
  readonly alt = input('');
  /** Name, first line, second line, and what stands beside the name. */
  readonly person = input<readonly (string | null | undefined)[]>(['Name Family', 'Occupation', '', '']);
  readonly userId = input(0);
  readonly groupId = input<number | null>();
  /** The usage event that a click on the name records, if there is one. */
  readonly eventName = input('');
  /** Draws a line below. */
  readonly isMobile = input(false);
  readonly isNoPadding = input(false);

  protected readonly defaultPhoto = `${inject(ZnEnvironment).cdnUrl}/global/user_icon.png`;
  protected readonly lines = computed(() => this.person().slice(1, 3).filter(Boolean));

  protected onClick(): void {
    if (this.eventName()) {
      this.eventLogService.log('userend', this.eventName(), {
        group_id: this.groupId()?.toString() ?? null,
        target: String(this.userId()),
      });
    }
  }
}
