/*
 * Lets administrators read and change a group's name, texts and pictures, and delete the group.
 * Reading and saving both answer through detailsOf, so the browser gets the same form of record
 * either way. Deletion has its own paths and leaves the work to deleteGroup.
 */
import type { GroupDetails } from '../../../src/groups/form/group-details.ts';
import { groupById, groupPaths, type Group, usualPictures, VOLUNTEERS_GROUP } from '../../community/groups.ts';
import { Failure } from '../../server/answers.ts';
import type { Methods } from '../../server/feature.ts';
import { flag, optional, record, text, words } from '../../server/shape.ts';
import { pictureIn } from '../groups/new-group.ts';
import { deleteGroup } from './delete-group.ts';

const changes = record({
  name: words(200),
  website: optional(text(500)),
  description: words(40_000),
  isLogoModified: flag,
  isBannerModified: flag,
});

/** Who a group is, and the end of it. */
export function detailsRoutes({ get, put, delete: remove }: Methods): void {
  const paths = groupPaths('/:groupId/admin/details');
  get(paths, ({ id }) => detailsOf(groupById(id('groupId'))));
  put(paths, changes, ({ id, body, files }) => {
    const { name, website, description, isLogoModified, isBannerModified } = body;
    // Changes the stored group in place. Spreading false adds nothing, so a picture whose flag is
    // not set keeps its address. An empty website is stored as null.
    const group = Object.assign(groupById(id('groupId')), {
      name,
      description,
      website: website || null,
      ...(isLogoModified && { logoUrl: pictureIn(files, 'logo') }),
      ...(isBannerModified && { bannerUrl: pictureIn(files, 'banner') }),
    });
    return detailsOf(group);
  });
  remove(['/groups/:groupId', '/volunteers/:groupId'], ({ id, me }) => {
    // Checked before deleteGroup runs, because that starts removing content straight away.
    if (id('groupId') === VOLUNTEERS_GROUP) {
      throw new Failure(400, 'The volunteer portal cannot be deleted.');
    }
    deleteGroup(groupById(id('groupId')), me);
    return true;
  });
}

/**
 * A group without its own picture shows the usual one; the usual ones are also sent separately.
 */
const detailsOf = ({ id, name, description, website, logoUrl, bannerUrl }: Group): GroupDetails => ({
  id,
  name,
  description,
  website,
  logoUrl: logoUrl || usualPictures.logoUrl,
  bannerUrl: bannerUrl || usualPictures.bannerUrl,
  defaultLogoUrl: usualPictures.logoUrl,
  defaultBannerUrl: usualPictures.bannerUrl,
});
