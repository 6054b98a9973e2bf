/** What a check of picked files found. */
export enum FileValidationResult {
  Valid = 0,
  MaxNumOfFiles = 1,
  FilesSizeSum = 2,
  FileSize = 3,
  FileType = 4,
}
