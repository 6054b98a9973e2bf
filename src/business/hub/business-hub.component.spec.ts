import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { MobileService } from '../../core/device/mobile.service';
import { UsersService } from '../../core/member/users.service';
import { DirectoryView } from '../../directory/model/directory-view';
import type { MapPlace } from '../../shared/map/map-place';
import { MapComponent } from '../../shared/map/map.component';
import { answer, provideTestGateway } from '../../testing/gateway';
import type { Business } from '../model/business';
import { BusinessStatus } from '../model/business-status';
import { businessHubFeature } from '../state/business-hub-state';
import { BusinessHubActions } from '../state/business-hub.actions';
import { BusinessHubEffects } from '../state/business-hub.effects';
import { BusinessHubComponent } from './business-hub.component';

const business = (name: string, rest: Partial<Business> = {}) => ({
  id: name.length,
  name,
  location: { lat: 1, lng: name.length },
  approvalStatus: BusinessStatus.Approved,
  createUserId: 8,
  isPromoted: false,
  ...rest,
});

describe('the page of the business hub', () => {
  const open = async (businesses: object[], { isSchoolAdmin = false, text = '' } = {}) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        provideStore(),
        provideState(businessHubFeature),
        provideEffects(BusinessHubEffects),
      ],
    });
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        unobserve = vi.fn();
        disconnect = vi.fn();
      },
    );
    TestBed.inject(MobileService).forceMobileMode.set(true);
    TestBed.inject(UsersService).currentUser.set({ id: 7, isSchoolAdmin } as never);
    TestBed.inject(Store).dispatch(BusinessHubActions.updateFilterText({ text }));
    const fixture = TestBed.createComponent(BusinessHubComponent);
    answer('/businesses/search', businesses);
    answer('/businesses/settings', { isAdminApproval: true });
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return {
      text: element.textContent,
      names: [...element.querySelectorAll('business-list-item .name')].map((name) => name.textContent.trim()),
      decisions: element.querySelectorAll('pending-offer button').length,
      namesOnMap: async () => {
        TestBed.inject(Store).dispatch(BusinessHubActions.setBusinessView({ view: DirectoryView.Map }));
        await fixture.whenStable();
        const map = fixture.debugElement.query(By.directive(MapComponent)).componentInstance as MapComponent<MapPlace>;
        return map.places()?.map(({ name }) => name);
      },
    };
  };

  const { Pending } = BusinessStatus;
  const all = [
    business('Oars', { isPromoted: true }),
    business('Ferry', { approvalStatus: Pending, isPromoted: true }),
    business('Bakery', { approvalStatus: Pending }),
    business('Own shop', { approvalStatus: Pending, createUserId: 7 }),
  ];

  it('keeps what waits for approval from other members, in the list and on the map', async () => {
    const { names, namesOnMap, decisions } = await open(all);
    expect(names).toEqual(['Oars', 'Own shop']);
    expect(decisions).toBe(0);
    expect(await namesOnMap()).toEqual(names);
  });

  it('lets administrators decide', async () => {
    const { names, decisions } = await open(all, { isSchoolAdmin: true });
    expect(names).toEqual(['Oars', 'Ferry', 'Bakery', 'Own shop']);
    expect(decisions).toBe(6);
  });

  it.each([
    ['nobody has posted anything', '', 'businessDirectoryIsEmpty'],
    ['a search finds nothing', 'bread', 'noResults'],
  ])('says that %s', async (_, search, key) => expect((await open([], { text: search })).text).toContain(key));
});
