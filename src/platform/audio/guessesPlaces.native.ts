/** Whether the player finds a place in an MP3 of changing bitrate only roughly. */
export const guessesPlaces = (): boolean => false;
