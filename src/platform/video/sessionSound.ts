type Sound = { volume: number; muted: boolean };

let sound: Sound = { volume: 1, muted: false };

/** How loud the user wants videos, so that none of them starts louder than the one before. It holds until the app ends. */
export const getSessionSound = () => sound;

export const setSessionSound = (chosen: Sound) => {
  sound = chosen;
};
