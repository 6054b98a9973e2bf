/*
 * Takes a picture through the phone's bridge and gives it back as a `File` that forms accept. The
 * bridge works with callbacks, so each call is wrapped in a promise and they run in turn: the
 * camera gives an address, the address an entry, the entry a file, and the file's bytes are
 * copied.
 */
import { Service } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { FileHelper } from '../files/file-helper';
import { isNativeApp, phone } from './native-app';
import type { CameraOptions, DeviceFileEntry } from './phone-bridge';

export const nativeCameraOptions: CameraOptions = {
  correctOrientation: true,
  saveToPhotoAlbum: false,
  destinationType: 1,
};

/** Takes pictures with the phone's camera. */
@Service()
export class ZnNativeCameraService {
  /**
   * To be checked before `getPictureFromDevice`, which takes the camera for granted and fails
   * without it.
   */
  get useNativeCamera(): boolean {
    return isNativeApp() && phone.navigator?.camera !== undefined;
  }

  getPictureFromDevice(): Observable<File> {
    return defer(async () => {
      const address = await logged('The camera took no picture', takePicture());
      const entry = await logged('The picture of the camera was not found', findFile(address));
      return copyOf(await logged('The picture of the camera was not found', openFile(entry)));
    });
  }
}

const takePicture = () =>
  new Promise<string>((resolve, reject) => phone.navigator!.camera!.getPicture(resolve, reject, nativeCameraOptions));

const findFile = (address: string) =>
  new Promise<DeviceFileEntry>((resolve, reject) => phone.resolveLocalFileSystemURL!(address, resolve, reject));

const openFile = (entry: DeviceFileEntry) => new Promise<File>((resolve, reject) => entry.file(resolve, reject));

/** The device's file is readable only through the reader of the bridge, and forms do not take it. */
function copyOf(file: File): Promise<File> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onerror = () => reject(reader.error!);
    // `loadend` also follows an error. The promise is rejected by then, so resolving it here
    // changes nothing.
    reader.onloadend = () => {
      const copy = FileHelper.blobToFile(new Blob([reader.result as ArrayBuffer], { type: file.type }), file.name);
      // A file's own `lastModified` cannot be set, so the original time travels in an extra
      // property.
      resolve(Object.assign(copy, { lastModifiedDate: new Date(file.lastModified) }));
    };
    reader.readAsArrayBuffer(file);
  });
}

/**
 * Logs and throws again, so the later steps do not run and the subscriber still gets the failure.
 */
async function logged<T>(failure: string, step: Promise<T>): Promise<T> {
  try {
    return await step;
  } catch (error) {
    console.error(failure, error);
    throw error;
  }
}
