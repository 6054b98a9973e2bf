/** The products that administrators can ask about. The numbers are the back end's. */
export enum ProductType {
  Quorix = 1,
  VeskCorvel = 2,
  VeskSolvane = 3,
  VeskNimbrel = 4,
  BusinessDirectory = 5,
}

/** A product with a page of its own. */
export interface LandingProduct {
  type: ProductType;
  titleKey: string;
  descriptionKey: string;
  contactUsKey: string;
  /** On the content server. */
  picture: string;
  /** Of its demonstration, on the maker's site. */
  demoPath?: string;
}

/** By the name in the address. */
const landingProducts: ReadonlyMap<string, LandingProduct> = new Map([
  [
    'quorix',
    {
      type: ProductType.Quorix,
      titleKey: 'landingTitleQuorix',
      descriptionKey: 'landingDescriptionQuorix',
      contactUsKey: 'landingContactUsQuorix',
      picture: '/global/product/landing-page-quorix.svg',
      demoPath: '/demo-quorix/',
    },
  ],
  [
    'corvel',
    {
      type: ProductType.VeskCorvel,
      titleKey: 'landingTitleCorvel',
      descriptionKey: 'landingDescriptionCorvel',
      contactUsKey: 'landingContactUsCorvel',
      picture: '/global/landing-page-corvel.svg',
    },
  ],
  [
    'nimbrel',
    {
      type: ProductType.VeskNimbrel,
      titleKey: 'landingTitleNimbrel',
      descriptionKey: 'landingDescriptionNimbrel',
      contactUsKey: 'landingContactUsNimbrel',
      picture: '/global/landing-page-nimbrel.svg',
      demoPath: '/demo-nimbrel/',
    },
  ],
  [
    'businessDirectory',
    {
      type: ProductType.BusinessDirectory,
      titleKey: 'landingTitleBusinessDirectory',
      descriptionKey: 'landingDescriptionBusinessDirectory',
      contactUsKey: 'landingContactUsBusinessDirectory',
      picture: '/global/landing-page-businessdirectory.svg',
    },
  ],
]);

export const landingProduct = (name: string): LandingProduct | undefined => landingProducts.get(name);
