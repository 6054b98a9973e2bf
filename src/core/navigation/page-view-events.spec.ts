import { pageViewOf } from './page-view-events';

describe('pageViewOf', () => {
  it.each([
    ['/feed', 'feed_view', undefined],
    ['/groups/12/events', 'event_main_view', { group_id: '12' }],
    ['/groups/12/events/40', 'event_view', { group_id: '12', target: '40' }],
    ['/groups/12/photos-albums/3', 'photo_main_view', { group_id: '12', target: '3' }],
    ['/events/40', 'event_view', { target: '40' }],
  ])('names %s', (address, eventName, fields) => expect(pageViewOf(address)).toEqual({ eventName, fields }));

  it.each([
    '/feed?tab=1',
    '/groups/12',
    '/groups/12/about',
    '/groups/12/events/post',
    '/events/post',
    '/events/edit/40',
    '/groups/12/events/edit/40',
    '/user/5',
  ])('has nothing to say of %s', (address) => expect(pageViewOf(address)).toBeNull());
});
