import { inject, Service } from '@angular/core';
import { type Observable, throwIfEmpty } from 'rxjs';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';

/** Has the back end do something with the changes, and says what came of it. */
@Service()
export class CrmCommandsService {
  private readonly znLoadingService = inject(ZnLoadingService);

  /** The back end answers whether it could do it; `then` follows only if it did. */
  run(command$: Observable<boolean>, textKeys: { done?: string; refused?: string }, then?: () => void): void {
    this.znLoadingService.start();
    command$.pipe(throwIfEmpty()).subscribe({
      next: (isDone) => {
        this.znLoadingService.stop(isDone ? textKeys.done : (textKeys.refused ?? 'ErrorMessageGenericError'));
        if (isDone) {
          then?.();
        }
      },
      error: () => this.znLoadingService.stop(),
    });
  }
}
