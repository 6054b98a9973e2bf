import { Component, DestroyRef, effect, inject, input, output, signal } from '@angular/core';
import { outputToObservable, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { filter, finalize, repeat, retry, takeUntil, takeWhile, throwError, timer } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import type { ApiErrorBody } from '../../../core/gateway/api-response';
import { isRefusal } from '../../../core/gateway/is-refusal';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { MatchingService } from '../matching.service';
import { injectStopMatch } from './stop-match';

/** Milliseconds between two questions whether the match still runs. */
const PATIENCE = 5000;

/** Tells that the pairs of a program are still being made, and can stop it. Takes no room while they are not. */
@Component({
  selector: 'mentoring-running-match',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (isRunning()) {
      <section class="card empty" role="status">
        <mat-icon class="i">auto_awesome</mat-icon>
        <h2>{{ 'autoMatch_CalculatingMatches' | translate }}</h2>
        <p>{{ 'autoMatch_InProcessExplanationPart1' | translate }}</p>
        <p>{{ 'autoMatch_InProcessExplanationPart2' | translate }}</p>
        <div class="progress busy" role="progressbar" [attr.aria-label]="'autoMatch_CalculatingMatches' | translate">
          <i></i>
        </div>
        <button
          type="button"
          class="btn danger"
          id="matching-cancel-process"
          [disabled]="isStopping()"
          (click)="stop()"
        >
          {{ 'autoMatch_Stop' | translate }}
        </button>
      </section>
    }
  `,
  styles: `
    .progress {
      inline-size: min(100%, 320px);
    }
  `,
})
export class RunningMatchComponent {
  private readonly matchingService = inject(MatchingService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly stopMatch = injectStopMatch();

  readonly programId = input.required<string>();
  /** It ran when the page was opened, and is over: there may be new relationships. */
  readonly ended = output();

  readonly isRunning = signal(false);
  protected readonly isStopping = signal(false);

  constructor() {
    effect((onCleanup) => {
      const questions = this.matchingService
        .isActiveAutoMatchProcess(this.programId())
        .pipe(
          // A line that is cut says nothing about the match.
          retry({
            delay: (failure: ApiErrorBody) => (isRefusal(failure) ? throwError(() => failure) : timer(PATIENCE)),
          }),
          repeat({ delay: PATIENCE }),
          takeWhile(Boolean, true),
          // An answer that is on its way when the match is stopped does not know of it.
          takeUntil(outputToObservable(this.ended)),
        )
        .subscribe({
          next: (isRunning) => this.follow(Boolean(isRunning)),
          // Nobody would hear of the end.
          error: () => this.follow(false),
        });
      onCleanup(() => questions.unsubscribe());
    });
  }

  protected stop(): void {
    this.isStopping.set(true);
    this.stopMatch(this.programId())
      .pipe(
        filter(Boolean),
        finalize(() => this.isStopping.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: () => this.follow(false), error: failureIsTold });
  }

  private follow(isRunning: boolean): void {
    const wasRunning = this.isRunning();
    this.isRunning.set(isRunning);
    if (wasRunning && !isRunning) {
      this.ended.emit();
    }
  }
}
