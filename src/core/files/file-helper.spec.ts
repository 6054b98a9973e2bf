/*
 * Checks the limits on picked files, the refusal of pictures that cannot be decoded, and the
 * scaling into bounds. Decoding is stubbed, so the files can be empty bytes with a name and a
 * type.
 */
import { FileHelper, type FileValidationRequest } from './file-helper';
import { FileValidationResult } from './file-validation-result';

describe('FileHelper', () => {
  const file = (name: string, type: string, size = 10) => new File([new Uint8Array(size)], name, { type });
  const png = file('a.png', 'image/png');
  const pdf = file('b.pdf', 'application/pdf');
  const types = new Set(['image/png']);

  // One pixel narrower than the 400 that the narrow case asks for. Set anew for each test, since
  // one of them replaces it.
  beforeEach(() =>
    vi.stubGlobal('createImageBitmap', () => Promise.resolve({ width: 399, height: 300, close: () => 0 })),
  );
  afterEach(() => vi.unstubAllGlobals());

  // Answers start with the number of the `FileValidationResult`. The total may reach its limit: 90
  // + 10 = 100 passes, 91 + 10 = 101 does not. The 10 bytes exceed `fileMaxSize` 9 only where a
  // smallest width is given too.
  it.each<[string, FileValidationRequest, unknown[]]>([
    ['too many', { files: [png, pdf, pdf], types, currentNumOfFiles: 2, maxNumOfFiles: 4 }, [1]],
    ['another type', { files: [png, pdf], types }, [4, ['b.pdf']]],
    ['too much', { files: [png], types, currentTotalSizeOfFiles: 91, totalLegalSizeOfFiles: 100 }, [2]],
    ['just enough', { files: [png], types, currentTotalSizeOfFiles: 90, totalLegalSizeOfFiles: 100 }, [0, 100]],
    ['a narrow picture', { files: [png], types, minWidth: 400 }, [3, ['a.png']]],
    ['a heavy picture', { files: [png], types, minWidth: 1, fileMaxSize: 9 }, [3, ['a.png']]],
    ['a heavy picture of any dimensions', { files: [png], types, fileMaxSize: 9 }, [0, 10]],
  ])('finds %s', async (_, request, answer) => expect(await FileHelper.validateFiles(request)).toEqual(answer));

  it('refuses what cannot be decoded', async () => {
    vi.stubGlobal('createImageBitmap', () => Promise.reject(new Error()));
    const [result] = await FileHelper.validateFiles({ files: [png], types, minWidth: 1 });
    expect(result).toBe(FileValidationResult.FileSize);
    await expect(FileHelper.compressImage(png)).rejects.toThrow('Cannot compress image');
  });

  // The larger ratio decides: 4000 / 1600 = 2.5 and 3000 / 1000 = 3, so both sides are divided by
  // 3. For the small picture both ratios are below 1, and 1 is used.
  it.each([
    [{ width: 4000, height: 3000 }, [1333, 1000]],
    [{ width: 800, height: 600 }, [800, 600]],
  ])('fits %j into the bounds', (image, size) => expect(FileHelper.calculateSize(image, 1600, 1000)).toEqual(size));
});
