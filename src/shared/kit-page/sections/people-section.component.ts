/*
 * Lays out avatars, user details, a logo and badges in many sizes and states, mostly from values
 * written straight into the template. The class supplies what the template cannot reach alone: the
 * status enum, a photo address built from the environment, and a list of badges shown twice with
 * different limits. The color and icon chooser is the interactive part: it is fed from two signals
 * and its change events write back to them.
 */
import { Component, inject, signal } from '@angular/core';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { UserOnlineStatus } from '../../../core/member/user-online-status';
import { BadgeCriteriaType } from '../../badges/badge-criteria-type';
import { BadgeComponent } from '../../badges/badge.component';
import { ColorAndIconComponent } from '../../badges/color-and-icon.component';
import type { UserBadge } from '../../badges/user-badge';
import { UserBadgesComponent } from '../../badges/user-badges.component';
import { AvatarComponent } from '../../people/avatar.component';
import { LogoComponent } from '../../people/logo.component';
import { UserAvatarComponent } from '../../people/user-avatar.component';
import { UserInfoComponent } from '../../widgets/user-info.component';
import { KitStateComponent } from '../kit-state.component';

/** Faces, names, badges and the logo. */
@Component({
  selector: 'kit-people-section',
  imports: [
    AvatarComponent,
    BadgeComponent,
    ColorAndIconComponent,
    KitStateComponent,
    LogoComponent,
    UserAvatarComponent,
    UserBadgesComponent,
    UserInfoComponent,
  ],
  template: `
    <kit-state name="Faces">
      <div class="line">
        <zn-avatar class="xs" [imgSrc]="photo" />
        <zn-avatar class="s" imgSrc="/missing.jpg" />
        <zn-avatar [imgSrc]="photo" [onlineStatus]="status.Online" [recentlyOnlineEnabled]="true" />
        <zn-avatar class="l" [onlineStatus]="status.Offline" [recentlyOnlineEnabled]="true" />
        <zn-avatar [diameter]="120" [imgSrc]="photo" [onlineStatus]="status.Away" [recentlyOnlineEnabled]="true" />
        <zn-user-avatar [onlineStatus]="status.Away" [photo]="photo" [recentlyOnlineEnabled]="true" [userId]="4" />
        <zn-user-avatar size="xl" [userId]="5" />
      </div>
      <zn-user-info
        eventName="kit_person"
        [person]="['Amara Okonjo-Lindqvist', 'Structural engineer', 'Fenwright & Sons', 'she/her']"
        [photo]="photo"
        [userId]="4"
      />
      <zn-user-info [isMobile]="true" [person]="['נועה ברק-סולומון', '', 'אוניברסיטת תל אביב', '']" [userId]="9" />
      <zn-logo />
    </kit-state>
    <kit-state name="Badges">
      <div class="line">
        @for (size of [20, 32, 56, 100]; track size) {
          <zn-badge color="#A301C9" iconName="photo_camera" [size]="size" />
        }
        @for (color of ['url(#g)', 'url(#s)', 'url(#b)', '']; track color) {
          <zn-badge iconName="stars" [color]="color" />
        }
        <zn-badge color="#ED6525" iconName="favorite" [isHidden]="true" />
        <zn-badge color="#ED6525" iconName="favorite" [disabled]="true" />
        <zn-badge color="#ED6525" iconName="favorite" [earned]="false" />
        <zn-badge color="#004CDD" iconName="school" label="7" [size]="76" />
      </div>
      <div class="line">
        <zn-user-badges [badges]="badges" [maxBadgesToShow]="3" [size]="22" [margin]="1" />
        <zn-user-badges [badges]="badges" [maxBadgesToShow]="4" [showName]="true" [showTooltips]="true" [size]="56" />
      </div>
      <zn-color-and-icon
        [color]="color()"
        [iconName]="icon()"
        (changeColor)="color.set($event)"
        (changeIcon)="icon.set($event)"
      />
    </kit-state>
  `,
  host: { class: 'stack' },
})
export class PeopleSectionComponent {
  /**
   * Templates can only reach members of the class, so the enum is exposed here for status.Online
   * and its siblings.
   */
  protected readonly status = UserOnlineStatus;
  /**
   * inject() works only in an injection context, which a field initializer has; the same call in a
   * later event handler would throw. One address serves several avatars and the first user
   * details, while others get no photo or a path named as missing.
   */
  protected readonly photo = `${inject(ZnEnvironment).cdnUrl}/pictures/people/4.svg`;
  /**
   * Together with icon this holds the chooser's current state. The template passes both down and
   * sets them from changeColor and changeIcon, so a choice comes back as the new input.
   */
  protected readonly color = signal('#004CDD');
  protected readonly icon = signal('school');
  /**
   * Five badges, more than either list in the template may show: the limits are 3 and 4, which
   * leaves two and one over. The entries differ on purpose in shape: some have no criteria, one
   * has two, and the third is marked as not earned. Colors are either hex values or url(#…)
   * references, which in SVG point to an element by its id, so code that uses color must not
   * assume hex.
   */
  protected readonly badges: UserBadge[] = [
    { id: 1, name: 'Founding member', color: 'url(#g)', iconName: 'stars' },
    {
      id: 2,
      name: 'Storyteller',
      color: '#0089ED',
      iconName: 'chat_bubble',
      criteria: [
        { type: BadgeCriteriaType.FeedPost, value: 10 },
        { type: BadgeCriteriaType.Comment, value: 1 },
      ],
    },
    {
      id: 3,
      name: 'Photographer of the reunion',
      color: '#A301C9',
      iconName: 'photo_camera',
      isEarned: false,
      criteria: [{ type: BadgeCriteriaType.UploadPhoto, value: 20 }],
    },
    { id: 4, name: 'Good neighbour', color: '#ED6525', iconName: 'favorite' },
    { id: 5, name: 'Bridge builder', color: 'url(#s)', iconName: 'people' },
  ];
}
