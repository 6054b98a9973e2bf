/** Id of each user type, by the key that names it. */
export enum UserTypeKey {
  userType0 = 1,
  userType1 = 2,
  userType2 = 3,
  userType3 = 4,
  userType4 = 5,
  userType5 = 6,
  userType6 = 7,
  userType7 = 8,
  userType8 = 9,
  userType9 = 10,
}
