import type { LanguageService } from '../translations/language.service';
import { AppConstants } from '../environment/app-constants';
import type { FileValidationRequest } from './file-helper';
import { FileValidationResult } from './file-validation-result';

/** Tells the member why chosen pictures were not taken, all of them in one message. */
export function fileRefusal(
  languageService: LanguageService,
  { types, maxNumOfFiles, totalLegalSizeOfFiles = 0, fileMaxSize = 0, minWidth, minHeight }: FileValidationRequest,
  result: FileValidationResult,
  fileNames: readonly string[] = [],
): string {
  const text = (key: string) => languageService.translate(key);
  const megabytes = (bytes: number) => String(Math.round(bytes / AppConstants.dividerMb));
  const names = fileNames.join(', ');
  switch (result) {
    case FileValidationResult.MaxNumOfFiles:
      return text('ExceededMaximumNumberOfFiles').replace('#MAX_NUM_OF_FILES#', String(maxNumOfFiles));
    case FileValidationResult.FileType:
      return [...types].some((type) => type.startsWith('video'))
        ? `${text('MustBeOfImageVideoTypes')} ${text('FollowingMediaCouldNotBeUploaded')} ${names}`
        : `${text('MustBeOfImageTypes')} ${text('FollowingImagesCouldNotBeUploaded')} ${names}`;
    case FileValidationResult.FilesSizeSum:
      return text('ExceededTheTotalSizeOfFiles').replace('#TOTAL_SIZE_OF_IMAGES#', megabytes(totalLegalSizeOfFiles));
    default:
      return `${text('FollowingImagesCouldNotBeUploaded')} ${names}. ${text('ImagesMustBeSmallerThan')
        .replace('#MIN_WIDTH#', String(minWidth))
        .replace('#MIN_HEIGHT#', String(minHeight))
        .replace('#Number_Of_MB#', megabytes(fileMaxSize))}`;
  }
}
