/** Part of the profile in which a field stands. */
export enum CategoryFieldSectionType {
  MajorFieldsSection = 1,
  EducationFieldsSection = 2,
  OtherFieldsSection = 3,
  QuestionFieldsSection = 4,
  ProfessionalFieldsSection = 5,
  PersonalFieldsSection = 6,
}
