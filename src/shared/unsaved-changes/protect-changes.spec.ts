import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ZnConfirmService } from '../../core/feedback/zn-confirm.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { protectChanges } from './protect-changes';
import { eventually } from '../../testing/eventually';

const hasChanges = signal(false);

@Component({ template: "{{ hasChanges() ? 'Save' : 'Saved' }}" })
class FormComponent {
  protected readonly hasChanges = hasChanges;

  constructor() {
    protectChanges(hasChanges);
    protectChanges(() => hasChanges());
  }
}

describe('protectChanges', () => {
  let router: Router;
  let confirmService: ZnConfirmService;
  const asked = vi.fn();
  /** Whether the browser would ask. */
  const isHeld = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }));

  beforeEach(async () => {
    hasChanges.set(true);
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'form', component: FormComponent },
          { path: 'feed', children: [] },
        ]),
      ],
    });
    router = TestBed.inject(Router);
    confirmService = TestBed.inject(ZnConfirmService);
    confirmService.getConfirmRequest().subscribe(asked.mockClear());
    await RouterTestingHarness.create('/form');
  });

  it.each([
    ['stays with the changes', false, '/form'],
    ['leaves without them', true, '/feed'],
  ])('asks once for two forms, and %s', async (_, answer, address) => {
    expect(isHeld()).toBe(true);
    const navigation = router.navigateByUrl('/feed');
    await eventually(() => expect(asked).toHaveBeenCalledOnce());
    confirmService.notifyConfirmResponse(answer);
    await navigation;
    expect([router.url, isHeld()]).toEqual([address, !answer]);
  });

  it('takes the question back when the page is saved meanwhile and leads elsewhere', async () => {
    const answered = vi.fn();
    confirmService.getConfirmResponse().subscribe(answered);
    void router.navigateByUrl('/feed');
    await eventually(() => expect(asked).toHaveBeenCalledOnce());
    hasChanges.set(false);
    await router.navigateByUrl('/feed?page=2');
    expect(answered).toHaveBeenCalledExactlyOnceWith(false);
    expect(router.url).toBe('/feed?page=2');
  });

  it('goes on without an answer when the page is saved meanwhile and stays', async () => {
    const answered = vi.fn();
    confirmService.getConfirmResponse().subscribe(answered);
    const navigation = router.navigateByUrl('/feed');
    await eventually(() => expect(asked).toHaveBeenCalledOnce());
    hasChanges.set(false);
    await navigation;
    expect(router.url).toBe('/feed');
    expect(answered).toHaveBeenCalledExactlyOnceWith(false);
  });

  it('asks about the form only after what is out of sight, and then in its own words', async () => {
    const unsavedChanges = TestBed.inject(UnsavedChangesService);
    const question = { deactivationMessage: 'messageNotYetSent' };
    const letGo = unsavedChanges.hold({ mustAsk: () => true, question });
    const answered = vi.fn();
    unsavedChanges.mayLeave('/').subscribe(answered);
    letGo();
    await eventually(() => expect(asked.mock.calls).toEqual([[question], [null]]));
    expect(answered).not.toHaveBeenCalled();
    confirmService.notifyConfirmResponse(true);
    expect(answered).toHaveBeenCalledExactlyOnceWith(true);
  });

  it('asks nothing once all is saved, nor for a page that is gone', async () => {
    hasChanges.set(false);
    expect(isHeld()).toBe(false);
    await router.navigateByUrl('/feed');
    hasChanges.set(true);
    await router.navigateByUrl('/');
    expect(asked).not.toHaveBeenCalled();
  });
});
