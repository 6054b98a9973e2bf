import { CdkConnectedOverlay, CdkOverlayOrigin } from '@angular/cdk/overlay';
import {
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  effect,
  type ElementRef,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { LanguageService } from '../../core/translations/language.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { emojiPickerTexts } from './emoji-picker-texts';

/** Opens the emoji picker, which loads when it is first wanted. */
@Component({
  selector: 'emoji-button',
  imports: [CdkConnectedOverlay, CdkOverlayOrigin, MatIcon, TranslatePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <button
      #origin="cdkOverlayOrigin"
      type="button"
      class="icon-btn"
      cdkOverlayOrigin
      [attr.aria-label]="'emoji' | translate"
      [attr.aria-expanded]="isOpen()"
      (click)="toggle()"
    >
      <mat-icon class="i">insert_emoticon</mat-icon>
    </button>
    <ng-template
      cdkConnectedOverlay
      [cdkConnectedOverlayOrigin]="origin"
      [cdkConnectedOverlayOpen]="isOpen()"
      [cdkConnectedOverlayPush]="true"
      (overlayOutsideClick)="close($event, origin.elementRef.nativeElement)"
      (detach)="isOpen.set(false)"
      (overlayKeydown)="$event.key === 'Escape' && origin.elementRef.nativeElement.focus()"
    >
      <emoji-picker
        #picker
        class="light"
        data-source="assets/emoji/data.json"
        [i18n]="texts()"
        (emoji-click)="choose($event)"
      />
    </ng-template>
  `,
  styles: `
    emoji-picker {
      --border-color: var(--line);
      --border-radius: var(--r-m);
      box-shadow: var(--shadow-2);
    }
  `,
})
export class EmojiButtonComponent {
  readonly emojiChosen = output<string>();

  private readonly languageService = inject(LanguageService);
  protected readonly isOpen = signal(false);
  protected readonly texts = computed(() => emojiPickerTexts((key) => this.languageService.translate(key)));
  private readonly picker = viewChild<ElementRef<HTMLElement>>('picker');

  constructor() {
    // The picker opens with its search.
    effect(() => this.picker()?.nativeElement.shadowRoot?.querySelector('input')?.focus());
  }

  protected async toggle(): Promise<void> {
    if (this.isOpen()) {
      this.isOpen.set(false);
      return;
    }
    await import('emoji-picker-element');
    this.isOpen.set(true);
  }

  protected close({ target }: MouseEvent, button: HTMLElement): void {
    if (!button.contains(target as Node)) {
      this.isOpen.set(false);
    }
  }

  protected choose(event: Event): void {
    this.isOpen.set(false);
    this.emojiChosen.emit((event as CustomEvent<{ unicode: string }>).detail.unicode);
  }
}
