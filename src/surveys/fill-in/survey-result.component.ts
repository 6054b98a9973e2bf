/*
 * Writes the page that the route resolved into an iframe and listens to the form inside it from
 * out here. Typing marks the answers as unsaved, and a submit is caught, turned into JSON and sent
 * through the service. Once it is stored, the mark is cleared and the member is led to the start
 * page. Viewing, beginning and ending are logged along the way.
 */
import { afterRenderEffect, Component, type ElementRef, inject, signal, untracked, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { SurveysService } from '../surveys.service';
import { surveyAnswers } from './survey-answers';

/** The page on which a member answers a survey. */
@Component({
  selector: 'survey-result',
  imports: [SendingDirective, TranslatePipe],
  template: `<iframe #frame id="survey-container" [znSending]="isSending()" [title]="'surveys' | translate"></iframe>`,
  styles: `
    :host,
    iframe {
      display: block;
    }

    iframe {
      inline-size: 100%;
      block-size: 80vh;
      border: 0;
      border-radius: var(--r-m);
    }
  `,
  host: { class: 'card' },
})
export class SurveyResultComponent {
  private readonly surveysService = inject(SurveysService);
  private readonly eventLogService = inject(EventLogService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');
  private readonly content = toSignal(this.route.data, { requireSync: true });
  protected readonly isSending = signal(false);
  private hasAnswers = false;

  constructor() {
    // Runs after rendering, when the iframe exists, and again whenever the route brings other
    // data. `untracked` leaves `content` as the only signal that can set it off: a rerun would
    // wipe a form that is being filled in.
    afterRenderEffect(() => {
      const page = this.content()['page'] as string;
      untracked(() => this.show(page));
    });
    protectChanges(() => this.hasAnswers);
  }

  /** Written in one go: the form is listened to before anybody can use it, however long its pictures take. */
  private show(content: string): void {
    // `open()` clears the frame's former document together with its listeners, so they are added
    // after it, and afresh for each page that is written.
    const page = this.frame().nativeElement.contentDocument!;
    page.open();
    page.write(content);
    page.close();
    this.hasAnswers = false;
    this.log('survey_form_view');
    page.addEventListener('input', () => (this.hasAnswers = true));
    // Logged once for each page shown, at the first field that is changed, whereas the listener
    // above runs at every input.
    page.addEventListener('change', () => this.log('survey_fill_form_begin'), { once: true });
    page.addEventListener('submit', (event) => this.send(event));
  }

  /** The answers stay on the page until the back end has them. */
  private send(event: SubmitEvent): void {
    // Without this the browser would submit the form itself and replace the page in the frame.
    event.preventDefault();
    if (this.isSending()) {
      return;
    }
    this.isSending.set(true);
    this.loadingService.start();
    this.log('survey_fill_form_end');
    this.surveysService
      .createSurveyResult(this.surveyId, surveyAnswers(event.target as HTMLFormElement))
      .pipe(
        finalize(() => {
          this.isSending.set(false);
          this.loadingService.stop();
        }),
      )
      .subscribe({
        next: () => {
          // Cleared before the navigation, because `protectChanges` asks for this value. After a
          // failure it stays as it is, and so does the form.
          this.hasAnswers = false;
          if (!this.hasGoneOn()) {
            void this.router.navigateByUrl('/');
          }
        },
        error: failureIsTold,
      });
  }

  private get surveyId(): string {
    return this.route.snapshot.paramMap.get('id')!;
  }

  /** With the way on which the member came. */
  private log(event: string): void {
    const { queryParamMap } = this.route.snapshot;
    // Only the presence of a parameter counts, not its value, and `viaEmail` goes before
    // `viaFeed`: "?viaFeed=1&viaEmail=0" gives "email".
    const type = queryParamMap.has('viaEmail') ? 'email' : queryParamMap.has('viaFeed') ? 'feed' : 'link';
    this.eventLogService.log('userend', event, { target: this.surveyId, type });
  }
}
