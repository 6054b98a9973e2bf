import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatOption } from '@angular/material/core';
import { MatSelect } from '@angular/material/select';
import { FORM_FIELD } from './form-field';

@Component({
  imports: [FORM_FIELD, MatOption, MatSelect],
  template: `
    <mat-form-field>
      <mat-select>
        @for (name of names(); track name) {
          <mat-option [value]="name">{{ name }}</mat-option>
        }
      </mat-select>
    </mat-form-field>
    <input />
  `,
})
class HostComponent {
  readonly names = signal<string[]>([]);
}

describe('a list whose options come late', () => {
  it.each([
    ['opens with them', false, 1],
    ['stays closed once somebody has gone on', true, 0],
  ])('%s', async (_, isLeft, opened) => {
    const fixture = TestBed.createComponent(HostComponent);
    fixture.detectChanges();
    const host = fixture.nativeElement as HTMLElement;
    const list = host.querySelector('mat-select') as HTMLElement;
    list.focus();
    list.click();
    if (isLeft) {
      host.querySelector('input')!.focus();
    }
    fixture.componentInstance.names.set(['English']);
    await fixture.whenStable();
    expect(document.querySelectorAll('[role=option]')).toHaveLength(opened);
  });
});
