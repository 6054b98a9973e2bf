import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, resource, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DomSanitizer } from '@angular/platform-browser';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { map } from 'rxjs';
import { PageHeadComponent } from '../page-layout/page-head.component';
import { kitSections } from './kit-sections';

/** Shows every piece of the kit in its states, for those who build with it. "/kit#menus" opens one section. */
@Component({
  selector: 'kit-page',
  imports: [NgComponentOutlet, PageHeadComponent, RouterLink],
  templateUrl: './kit-page.component.html',
  styles: `
    iframe {
      inline-size: 390px;
      max-inline-size: 100%;
      block-size: 780px;
      border: 1px solid var(--line);
      border-radius: var(--r-l);
    }
  `,
})
export class KitPageComponent {
  private readonly sanitizer = inject(DomSanitizer);

  protected readonly names = Object.keys(kitSections);
  protected readonly isPhone = signal(false);
  protected readonly name = toSignal(
    inject(ActivatedRoute).fragment.pipe(map((name) => (name && name in kitSections ? name : this.names[0]!))),
    { requireSync: true },
  );
  protected readonly phoneAddress = computed(() =>
    this.sanitizer.bypassSecurityTrustResourceUrl(`/kit#${this.name()}`),
  );
  protected readonly section = resource({
    params: () => this.name(),
    loader: ({ params: name }) => kitSections[name]!(),
  });
}
