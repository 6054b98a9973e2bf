import { inject, Service } from '@angular/core';
import { type Observable, throwIfEmpty } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';

/** Has the back end do something with the changes, and says what came of it. */
@Service()
export class CrmCommandsService {
  private readonly znLoadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);

  /** The back end answers whether it could do it; `then` follows only if it did. */
  run(command$: Observable<boolean>, textKeys: { done?: string; refused?: string }, then?: () => void): void {
    this.znLoadingService.start();
    command$.pipe(throwIfEmpty()).subscribe({
      next: (isDone) => {
        this.znLoadingService.stop();
        const textKey = isDone ? textKeys.done : (textKeys.refused ?? 'ErrorMessageGenericError');
        if (textKey) {
          this.notices.tell(textKey);
        }
        if (isDone) {
          then?.();
        }
      },
      error: () => this.znLoadingService.stop(),
    });
  }
}
