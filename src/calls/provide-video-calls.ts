import { makeEnvironmentProviders, type EnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { CallWindowsEffects } from './call-windows.effects';
import { videoCallsFeature } from './video-calls-state';
import { VideoCallsEffects } from './video-calls.effects';

/** For every frame in which a member can be called. */
export function provideVideoCalls(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideState(videoCallsFeature),
    provideEffects(VideoCallsEffects, CallWindowsEffects),
  ]);
}
