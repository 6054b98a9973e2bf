import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { UsersService } from '../../core/member/users.service';
import { provideTestGateway } from '../../testing/gateway';
import { ZoomMeetingsService } from '../services/zoom-meetings.service';
import { VirtualMeetingManagementComponent } from './virtual-meeting-management.component';

const meeting = { startUrl: 'https://meet.test/start', joinUrl: 'https://meet.test/join' };

describe('the video meeting of an event', () => {
  const open = async (isSchoolAdmin: boolean, virtualMeeting: typeof meeting | null, hasIntegration = true) => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    TestBed.inject(UsersService).currentUser.set({ id: 7, isSchoolAdmin } as never);
    const asked = vi
      .spyOn(TestBed.inject(ZoomMeetingsService), 'hasVideoIntegration')
      .mockReturnValue(of(hasIntegration));
    const fixture = TestBed.createComponent(VirtualMeetingManagementComponent);
    fixture.componentRef.setInput('entityId', 5);
    fixture.componentRef.setInput('virtualMeeting', virtualMeeting);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const links = () => [...element.querySelectorAll('a')].map(({ href }) => href);
    return { fixture, links, asked, toggle: () => element.querySelector<HTMLInputElement>('[role=switch]') };
  };

  it.each([
    ['an administrator, set up', true, meeting, false, true, [meeting.startUrl, meeting.joinUrl]],
    ['an administrator, not set up', true, null, true, false, []],
    ['an administrator without an account for meetings', true, null, false, undefined, []],
    ['a member', false, meeting, true, undefined, [meeting.joinUrl]],
    ['a member, before it can be joined', false, { ...meeting, joinUrl: '' }, true, undefined, []],
  ])('is shown to %s', async (_, isAdmin, virtualMeeting, hasIntegration, isOn, addresses) => {
    const { toggle, links, asked } = await open(isAdmin, virtualMeeting, hasIntegration);
    expect(toggle()?.checked).toBe(isOn);
    expect(links()).toEqual(addresses);
    expect(asked).toHaveBeenCalledTimes(isAdmin && !virtualMeeting ? 1 : 0);
  });

  it('follows the page to another event', async () => {
    const { fixture, links } = await open(false, meeting);
    fixture.componentRef.setInput('entityId', 6);
    fixture.componentRef.setInput('virtualMeeting', null);
    await fixture.whenStable();
    expect(links()).toEqual([]);
  });
});
