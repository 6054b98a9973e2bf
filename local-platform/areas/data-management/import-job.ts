import { ApiErrorCode, ApiProcessCode } from '../../../src/core/gateway/api-response.ts';
import { Refusal } from '../../server/answers.ts';

/** In milliseconds: long enough to cancel the upload of a long list. */
const TIME_PER_ROW = 10;

/** Works through uploaded tables, one at a time. Until it is done, an upload can be cancelled. */
export class ImportJob {
  private stop: (() => void) | null = null;

  get isRunning(): boolean {
    return this.stop !== null;
  }

  /** Answers when it is done. */
  async run(rows: number, takeOver: () => void): Promise<true | ApiProcessCode> {
    if (this.isRunning) {
      throw new Refusal(
        ApiErrorCode.PrepopulatedListUploadIsInProgress,
        'Another file is being read in. Wait until that is done, or stop it.',
      );
    }
    const isCancelled = await new Promise<boolean>((resolve) => {
      const timer = setTimeout(() => resolve(false), rows * TIME_PER_ROW);
      this.stop = () => {
        clearTimeout(timer);
        resolve(true);
      };
    });
    this.stop = null;
    if (isCancelled) {
      return ApiProcessCode.CancelProcess;
    }
    takeOver();
    return true;
  }

  cancel(): boolean {
    this.stop?.();
    return true;
  }
}
