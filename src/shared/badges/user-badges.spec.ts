import { TestBed } from '@angular/core/testing';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { LanguageService } from '../../core/translations/language.service';
import { BadgeCriteriaType } from './badge-criteria-type';
import { BadgeComponent } from './badge.component';
import type { UserBadge } from './user-badge';
import { UserBadgesComponent } from './user-badges.component';
import { UserBadgesService } from './user-badges.service';

describe('badges of a member', () => {
  const badge = (id: number, details: Partial<UserBadge> = {}): UserBadge => ({
    id,
    name: `badge ${id}`,
    color: '#0089ED',
    iconName: 'stars',
    ...details,
  });
  const texts: Record<string, string> = {
    badges_ToEarnThisBadge: 'To earn #BadgeName#:',
    badges_BadgeGivenCriteriaCondition: '#CriteriaType#',
    badges_BadgeGivenCriteriaConditionValue: '#CriteriaType# once',
    badges_BadgeGivenCriteriaConditionValuePlural: '#CriteriaType# #CriteriaValue# times',
    badges_FeedPost: 'Post',
  };
  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        { provide: LanguageService, useValue: { translate: (key: string) => texts[key] ?? key } },
        { provide: ZnApiService, useValue: {} },
      ],
    }),
  );

  it.each([
    [3, 3, ['badge 1', 'badge 2', 'badge 3']],
    [4, 3, ['badge 1', 'badge 2', 'badge 3, badge 4']],
    [2, 1, ['badge 1, badge 2']],
  ])('shows %i badges in %i places', (count, maxBadgesToShow, names) => {
    const fixture = TestBed.createComponent(UserBadgesComponent);
    fixture.componentRef.setInput(
      'badges',
      Array.from({ length: count }, (_, index) => badge(index + 1)),
    );
    fixture.componentRef.setInput('maxBadgesToShow', maxBadgesToShow);
    fixture.detectChanges();
    const shown = [...(fixture.nativeElement as HTMLElement).querySelectorAll('zn-badge')];
    expect(shown.map((element) => element.getAttribute('aria-label'))).toEqual(names);
    expect(shown.at(-1)!.textContent.trim()).toBe(
      count > maxBadgesToShow ? `+${count - maxBadgesToShow + 1}` : 'stars',
    );
  });

  it.each([
    [{ color: '#0089ED' }, 'rgb(0, 137, 237)'],
    [{ color: '#0089ED', disabled: true }, 'rgb(204, 204, 204)'],
    [{ color: '#0089ED', disabled: true, earned: false }, 'rgb(247, 247, 247)'],
    [{}, 'var(--zn-primary)'],
  ])('fills %j with %s', (inputs, fill) => {
    const fixture = TestBed.createComponent(BadgeComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    expect((fixture.nativeElement as HTMLElement).querySelector<SVGElement>('.body')!.style.fill).toBe(fill);
  });

  it('says how a badge is earned', () => {
    const criteria = [undefined, 1, '1', 3].map((value) => ({ type: BadgeCriteriaType.FeedPost, value }));
    const service = TestBed.inject(UserBadgesService);
    const lines = '\n• Post\n• Post once\n• Post once\n• Post 3 times';
    expect(service.buildHowToEarnText(badge(1, { criteria, isEarned: true }))).toBe(lines);
    expect(service.buildHowToEarnText(badge(1, { criteria }))).toBe(`To earn badge 1:${lines}`);
    expect(service.buildHowToEarnText(badge(1))).toBe('');
  });
});
