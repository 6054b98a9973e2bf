import { TestBed } from '@angular/core/testing';
import type { CurrentUser } from '../../../core/member/current-user';
import { UsersService } from '../../../core/member/users.service';
import { ReloadService } from '../../../core/navigation/reload.service';
import { provideTestGateway, requestTo } from '../../../testing/gateway';
import { AdminSettingsService } from './admin-settings.service';

it.each<[string, number, boolean, number]>([
  ['their own rights', 1, true, 1],
  ['their own rights, and is refused', 1, false, 0],
  ['the rights of a colleague', 2, true, 0],
])(
  'knows whether the client has to be loaded anew when an administrator takes away %s',
  (_, userId, isSuccess, times) => {
    const reload = vi.fn();
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), { provide: ReloadService, useValue: { reload } }],
    });
    TestBed.inject(UsersService).currentUser.set({ id: 1 } as CurrentUser);
    TestBed.inject(AdminSettingsService).removeSchoolAdminRights(userId).subscribe();
    requestTo(`/Account/RemoveSchoolAdminRights/${userId}`).flush({ content: { isSuccess, errors: [] } });
    expect(reload).toHaveBeenCalledTimes(times);
  },
);
