import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { UsersService } from '../../core/member/users.service';
import { LanguageService } from '../../core/translations/language.service';
import { type PushNotification, SubscriptionEventType } from '../../core/web-push/push-notification';
import { PwaService } from '../../core/web-push/pwa.service';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

const action = SubscriptionEventType[SubscriptionEventType.SubscribedOkClick];

/** Tries out notifications in this browser. Opens by its address only. */
@Component({
  selector: 'pwa',
  imports: [FORM_FIELD, MatIcon, MatInput, PageHeadComponent, TranslatePipe],
  templateUrl: './pwa.component.html',
  host: { class: 'stack narrow' },
})
export class PwaComponent {
  private readonly pwaService = inject(PwaService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly currentUserId = inject(UsersService).currentUser()?.id;

  private readonly isSubscribed = toSignal(this.pwaService.checkSubscription());

  protected async subscribe(): Promise<void> {
    await this.pwaService.subscribeToNotifications(
      this.notification('Notifications enabled!', 'Thanks for subscribing', 'OK'),
    );
    this.check();
  }

  protected check(): void {
    this.tell(this.isSubscribed() ? 'browserIsSubscribed' : 'browserIsNotSubscribed');
  }

  protected sendTest(): void {
    this.send(this.notification('Test title', 'Test content', 'Go to site'));
  }

  protected sendText(text: string): void {
    this.send(this.notification('This is a test message', text, 'Go to site'));
  }

  protected unsubscribe(): void {
    this.pwaService.unsubscribe();
  }

  /** To the administrator alone: without anybody's id the back end may write to everybody. */
  private send(notification: PushNotification): void {
    const { currentUserId } = this;
    if (currentUserId !== undefined) {
      this.pwaService.sendNotification({ usersIds: [currentUserId], notification }).subscribe({
        next: () => this.tell('notificationIsOnItsWay', ...(this.isSubscribed() ? [] : ['browserIsNotSubscribed'])),
        error: failureIsTold,
      });
    }
  }

  private notification(title: string, body: string, button: string): PushNotification {
    return this.pwaService.createNotification(title, body, '', [{ action, title: button }]);
  }

  private tell(...messageKeys: string[]): void {
    const message = messageKeys.map((key) => this.languageService.translate(key)).join('. ');
    this.notices.tell(message);
  }
}
