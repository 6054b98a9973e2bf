import { Directive, inject, input } from '@angular/core';
import { EventLogService } from '../../core/usage-events/event-log.service';

/** Records a usage event of the member area with each click. */
@Directive({ selector: '[log-id]', host: { '(click)': 'record()' } })
export class LogIdDirective {
  private readonly eventLogService = inject(EventLogService);

  /** Name of the event; none is recorded without it. */
  readonly logId = input<string | null>(null, { alias: 'log-id' });
  readonly _target = input<string | null>();
  readonly _type = input<string | null>();
  readonly _group_id = input<string | null>();
  readonly _status = input<string | null>();

  protected record(): void {
    const eventName = this.logId();
    if (eventName) {
      const fields = { target: this._target(), type: this._type(), group_id: this._group_id(), status: this._status() };
      const given = Object.entries(fields).filter(([, value]) => value != null);
      this.eventLogService.log('userend', eventName, Object.fromEntries(given));
    }
  }
}
