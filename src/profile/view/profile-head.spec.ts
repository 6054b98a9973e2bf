/*
 * Drives the affiliation choice in the profile head from the select's closed event to the requests
 * it causes. Each choice first reads the member afresh and then sends a list merged from what is
 * stored and what was chosen. The steps share one fixture and one `stored` list, so each starts
 * from the state the one before left behind, and their order matters.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, provideRouter } from '@angular/router';
import { Store } from '@ngrx/store';
import { BehaviorSubject } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import type { CurrentUser } from '../../core/member/current-user';
import { UsersService } from '../../core/member/users.service';
import { SelectComponent } from '../../shared/selects/select.component';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { UserProfile } from '../model/user-profile';
import { ProfileHeadComponent } from './profile-head.component';
import { ProfilePage } from './profile-page';

const types = [1, 2, 3].map((id) => ({ id, eTranslationId: id }));
const member = (id: number, userTypes = types.slice(0, 1)) =>
  ({
    id,
    userTypes,
    categoryFieldsForUserProfile: [],
    userProfileSocialLinks: [],
    badges: [],
  }) as unknown as UserProfile;

it('keeps the affiliations that others have chosen, shows the stored ones after a refusal, and leaves the next member alone', () => {
  const data = new BehaviorSubject({ userProfile: member(7) });
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      ProfilePage,
      { provide: ActivatedRoute, useValue: { data } },
      { provide: NoticesService, useValue: { tell: vi.fn() } },
      { provide: Store, useValue: { selectSignal: () => () => null, dispatch: vi.fn() } },
    ],
  });
  TestBed.inject(UsersService).currentUser.set({ id: 4, isSchoolAdmin: true } as CurrentUser);
  const fixture = TestBed.createComponent(ProfileHeadComponent);
  fixture.detectChanges();
  answer('/UserTypes', types);
  const select = fixture.debugElement.query(By.directive(SelectComponent));
  let stored = types.slice(0, 1);
  // The fresh read is answered with `stored`, which may differ from what the page shows; only then
  // is the request that saves the choice expected.
  const choose = (...ids: number[]) => {
    select.triggerEventHandler('closed', ids);
    fixture.detectChanges();
    answer('/UserProfile/7', member(7, stored));
    return requestTo('/UserProfile/7/Affiliation');
  };
  const shown = () => (select.componentInstance as SelectComponent<number[]>).selectedValue();

  const refused = choose(1, 2);
  expect(shown()).toEqual([1, 2]);
  refused.flush({}, { status: 400, statusText: 'Bad Request' });
  fixture.detectChanges();
  // The choice was on show before the answer came; the refusal brings back [1].
  expect(shown()).toEqual([1]);

  // Somebody else has added 3 meanwhile. The page showed 1, so choosing 1 and 2 adds only 2, and
  // the stored 1 and 3 stay.
  stored = [types[0]!, types[2]!];
  const merged = choose(1, 2);
  expect(merged.request.body).toEqual([1, 3, 2]);
  merged.flush({ content: { isSuccess: true, data: true, errors: [] } });
  fixture.detectChanges();
  expect(shown()).toEqual([1, 2, 3]);

  // Nobody is left without one, be it by one person or by two.
  select.triggerEventHandler('closed', []);
  // The page shows 1, 2 and 3, so choosing 1 takes 2 and 3 away. With only 2 stored, that would
  // leave an empty list, yet [1] is expected.
  stored = [types[1]!];
  const last = choose(1);
  expect(last.request.body).toEqual([1]);
  last.flush({ content: { isSuccess: true, data: true, errors: [] } });

  const late = choose(3);
  // Member 8 comes on show before the answer for 7, which must then change nothing.
  data.next({ userProfile: member(8) });
  late.flush({ content: { isSuccess: true, data: true, errors: [] } });
  expect(TestBed.inject(ProfilePage).profile()).toEqual(member(8));
});
