import { Component, signal } from '@angular/core';
import { ContentComponent } from '../../page-layout/content.component';
import { FoldCardComponent } from '../../page-layout/fold-card.component';
import { MobileButtonComponent } from '../../page-layout/mobile-button.component';
import { SharedLandingPageComponent } from '../../page-layout/shared-landing-page.component';
import { TabsComponent } from '../../page-layout/tabs.component';
import { TwoColLayoutComponent } from '../../page-layout/two-col-layout.component';

/** The frames that pages put their content into. */
@Component({
  selector: 'kit-layout-section',
  imports: [
    ContentComponent,
    FoldCardComponent,
    MobileButtonComponent,
    SharedLandingPageComponent,
    TabsComponent,
    TwoColLayoutComponent,
  ],
  template: `
    <zn-tabs
      [navLinks]="[
        { path: '.', label: 'This page' },
        { path: 'elsewhere', label: 'A tab with a longer name' },
      ]"
    />
    <zn-two-col-layout [emphasisSideBar]="isSideBarOnly()">
      <div section class="card">
        <h2>Main column</h2>
        <p>It takes two thirds of the width.</p>
        <button type="button" class="btn" (click)="isSideBarOnly.set(true)">Show the side column only</button>
      </div>
      <div side-bar class="card">
        <h2>Side column</h2>
        <p>It stays in sight while the page scrolls.</p>
        <button type="button" class="btn" (click)="isSideBarOnly.set(false)">Show both</button>
      </div>
    </zn-two-col-layout>
    <zn-content titleKey="generalSettings">
      <zn-fold-card icon="call" heading="Contact" now="alumni@larkmoor.example">
        <p>What is set stands in the second line while the card is closed.</p>
      </zn-fold-card>
    </zn-content>
    <zn-landing-page
      title="mentoring"
      subtitle="youCanUnsubscribe"
      buttonIcon="add"
      buttonText="continue"
      [animationRoute]="animation"
      [isLoop]="true"
    />
    <zn-mobile-button icon="add" label="Post a job" />
  `,
  host: { class: 'stack' },
})
export class LayoutSectionComponent {
  protected readonly isSideBarOnly = signal(false);
  /** A disc that grows and shrinks. */
  protected readonly animation = `data:application/json,${encodeURIComponent(
    JSON.stringify({
      v: '5.7.0',
      fr: 30,
      ip: 0,
      op: 60,
      w: 205,
      h: 130,
      layers: [
        {
          ty: 4,
          ip: 0,
          op: 60,
          st: 0,
          ks: { p: { a: 0, k: [102, 65] } },
          shapes: [
            {
              ty: 'gr',
              it: [
                {
                  ty: 'el',
                  p: { a: 0, k: [0, 0] },
                  s: {
                    a: 1,
                    k: [
                      { t: 0, s: [40, 40], i: { x: [0.5], y: [1] }, o: { x: [0.5], y: [0] } },
                      { t: 30, s: [100, 100], i: { x: [0.5], y: [1] }, o: { x: [0.5], y: [0] } },
                      { t: 60, s: [40, 40] },
                    ],
                  },
                },
                { ty: 'fl', c: { a: 0, k: [0.85, 0.64, 0.23, 1] }, o: { a: 0, k: 100 } },
                { ty: 'tr', p: { a: 0, k: [0, 0] }, s: { a: 0, k: [100, 100] }, o: { a: 0, k: 100 } },
              ],
            },
          ],
        },
      ],
    }),
  )}`;
}
