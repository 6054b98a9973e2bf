import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideTestGateway } from '../../testing/gateway';
import { SaveBarComponent } from './save-bar.component';

@Component({
  imports: [ReactiveFormsModule, SaveBarComponent],
  template: `
    <form [formGroup]="form">
      <input formControlName="title" id="title" />
      <textarea formControlName="place" id="place"></textarea>
      @for (name of ['title', 'place']; track name) {
        @if (form.get(name)!.invalid && form.get(name)!.touched) {
          <p class="error">{{ name }} is missing</p>
        }
      }
      <zn-save-bar [form]="form" [isSaving]="isSaving()" (save)="save()" />
    </form>
  `,
})
class PageComponent {
  readonly form = new FormGroup({
    title: new FormControl('', Validators.required),
    place: new FormControl('', Validators.required),
  });
  readonly isSaving = signal(false);
  readonly save = vi.fn(() => this.isSaving.set(true));
}

it('says what is still to be mended, and saves once', async () => {
  vi.spyOn(HTMLElement.prototype, 'getClientRects').mockReturnValue([{}] as never);
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const fixture = TestBed.createComponent(PageComponent);
  const element = fixture.nativeElement as HTMLElement;
  document.body.append(element);
  const button = () => element.querySelector<HTMLButtonElement>('.save-bar button')!;
  const told = async () => {
    await fixture.whenStable();
    return element.querySelector('.save-bar .error')?.lastChild?.textContent;
  };
  const write = (id: string, text: string) => {
    const field = element.querySelector<HTMLInputElement>(`#${id}`)!;
    field.value = text;
    field.dispatchEvent(new Event('input'));
  };
  await fixture.whenStable();
  button().click();
  expect(await told()).toBe('title is missing, place is missing');
  expect(document.activeElement?.id).toBe('title');
  // Whoever follows the form hears of each refusal.
  const heard = vi.fn();
  fixture.componentInstance.form.events.subscribe(heard);
  button().click();
  expect(heard).toHaveBeenCalled();
  expect(await told()).toBe('title is missing, place is missing');
  write('title', 'Supper');
  button().click();
  expect(await told()).toBe('place is missing');
  expect(document.activeElement?.id).toBe('place');
  write('place', 'Holmwick');
  expect(await told()).toBeUndefined();

  const { save } = fixture.componentInstance;
  expect(save).not.toHaveBeenCalled();
  button().click();
  button().click();
  await fixture.whenStable();
  button().click();
  expect(save).toHaveBeenCalledOnce();
});
