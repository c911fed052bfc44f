/** What a receiver does. Times are in seconds, the volume is from 0 to 100. */
export type CastStatus = {
  deviceName: string;
  positionSec: number;
  durationSec: number;
  playing: boolean;
  volume: number;
  mediaLoaded: boolean;
};

export type RunningCastSession = {
  /** A browser doesn't tell it. */
  deviceId?: string;
  deviceName: string;
  modelName?: string;
  status: CastStatus;
  /** What the app had noted on the media that plays. Other apps may have written it. */
  marker: unknown;
};

type CastTextTrack = { id: string; url: string; label: string; language?: string };

export type CastLoad = {
  url: string;
  contentType: string;
  title: string;
  image?: string;
  startSec: number;
  textTracks: readonly CastTextTrack[];
  activeTextTrackId?: string;
  /** Plain data that stay with the media on the receiver. */
  marker?: object;
};

type CastReceiver = { id: string; name: string; detail: string };

/** Google Cast, as phones and Chromium have it. */
export type GoogleCast = {
  /** Begins to look for receivers when that holds nothing else up. */
  loadGoogleCast(): void;
  loadGoogleCastNow(): void;
  googleCastPossible(): boolean;
  googleCastTargets(): readonly CastReceiver[];
  /** Answers the receiver's name. */
  requestGoogleCastSession(deviceId: string): Promise<string>;
  loadOnGoogleCast(load: CastLoad): Promise<void>;
  googleCastStatus(): CastStatus | null;
  runningGoogleCastSession(): RunningCastSession | null;
  /** None of them fails. */
  googleCastControl: {
    togglePlay(): void;
    seek(sec: number): void;
    setVolume(volume: number): void;
    stop(): void;
  };
  onCastChange(listener: () => void): () => void;
};

/** AirPlay carries the player's own video or sound, and is chosen in a menu of the browser's. Only Safari has it. */
export type AirPlay = {
  airPlayAvailable(): boolean;
  showAirPlayPicker(): void;
  /** Answers how to end it. */
  registerAirPlayVideo(video: object | null): () => void;
  onAirPlayChange(listener: () => void): () => void;
};

/** The user closed the browser's own list of receivers. */
export const CAST_CANCELLED = "cancel";
