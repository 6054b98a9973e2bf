import { Component, signal, type WritableSignal } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { LanguageService } from '../../core/translations/language.service';
import { provideTestGateway } from '../../testing/gateway';
import type { LocationRecord } from './location-record';
import { LocationComponent } from './location.component';
import { PlacesService, type Place } from './places.service';

@Component({
  imports: [LocationComponent, ReactiveFormsModule],
  template: `<zn-location [formControl]="place" [forFilter]="isFilter()" [required]="isRequired()" />`,
})
class HostComponent {
  readonly isFilter = signal(true);
  readonly isRequired = signal(false);
  readonly place = new FormControl<LocationRecord | null>({ country: 'France', city: 'Lyon' });
}

const components = (...parts: [type: string, name: string][]) =>
  parts.map(([type, long_name]) => ({ long_name, types: [type] }));

describe('LocationComponent', () => {
  let fixture: ComponentFixture<HostComponent>;
  let element: HTMLElement;
  let box: HTMLInputElement;
  let found: Place | null;
  let isReady: WritableSignal<boolean>;

  const update = async () => {
    await vi.runAllTimersAsync();
    fixture.detectChanges();
  };
  const choose = async (text: string, addressComponents: Place['addressComponents'] | null) => {
    found = addressComponents && { addressComponents, lat: 1, lng: 2 };
    box.dispatchEvent(new Event('focusin'));
    box.value = text;
    box.dispatchEvent(new Event('input'));
    await update();
    document.querySelector<HTMLElement>('mat-option')!.click();
    await update();
  };

  beforeEach(async () => {
    vi.useFakeTimers();
    isReady = signal(true);
    const places = {
      isReady,
      suggest: (text: string) => Promise.resolve([{ id: text, text }]),
      find: () => Promise.resolve(found),
    };
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        { provide: PlacesService, useValue: places },
        { provide: LanguageService, useValue: { translate: (key: string) => `${key} #location#` } },
      ],
    });
    fixture = TestBed.createComponent(HostComponent);
    element = fixture.nativeElement as HTMLElement;
    fixture.detectChanges();
    await update();
    box = element.querySelector('input')!;
  });
  afterEach(() => vi.useRealTimers());

  it('shows a written place by its parts and takes over a chosen one', async () => {
    const { place, isRequired } = fixture.componentInstance;
    expect(box.value).toBe('France, Lyon, ');
    expect(place.dirty).toBe(false);

    await choose('Paris, France', components(['locality', 'Paris'], ['country', 'France']));
    const paris = { formattedAddress: 'Paris, France', city: 'Paris', country: 'France', lat: 1, lng: 2 };
    expect(place.value).toEqual(paris);

    isRequired.set(true);
    await update();
    expect([box.value, place.value]).toEqual(['Paris, France', paris]);
    box.dispatchEvent(new Event('blur'));
    await update();
    expect(element.querySelector('mat-error')).toBeNull();
  });

  it('reports nothing for typed text, and an empty record once the field is left empty', async () => {
    const { place } = fixture.componentInstance;
    await choose('Nowhere', null);
    expect(place.dirty).toBe(false);
    box.dispatchEvent(new Event('blur'));
    await update();
    expect(element.querySelector('mat-error')!.textContent).toContain('choosePlaceFromList');
    expect(place.valid).toBe(false);
    // Enter submits a form without leaving the field.
    box.value = '';
    box.dispatchEvent(new Event('input'));
    expect([place.value, place.valid]).toEqual([{}, true]);
    // A button may be pressed while the suggestions are still open.
    box.value = 'Lyo';
    box.dispatchEvent(new Event('input'));
    expect(place.valid).toBe(false);
    fixture.destroy();
    expect(place.valid).toBe(true);
  });

  it('takes the typed text where the maps library is blocked', () => {
    isReady.set(false);
    fixture.componentInstance.isFilter.set(false);
    fixture.detectChanges();
    box.value = 'Lund ';
    box.dispatchEvent(new Event('input'));
    box.dispatchEvent(new Event('change'));
    expect(fixture.componentInstance.place.value).toEqual({ formattedAddress: 'Lund' });
  });

  it('names a place that is finer than a city, and is empty after that', async () => {
    await choose('Main Street', components(['route', 'Main Street'], ['locality', 'Paris'], ['country', 'France']));
    expect(element.querySelector('[role=dialog]')!.textContent).toContain('invalidLocation Main Street');
    expect(fixture.componentInstance.place.dirty).toBe(false);
    element.querySelector<HTMLElement>('#closeButton')!.click();
    await update();
    expect([box.value, fixture.componentInstance.place.value]).toEqual(['', {}]);
  });
});
