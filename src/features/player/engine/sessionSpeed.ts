let speed = 1;

/** The speed that the user last chose. It holds for every video until the app ends. */
export const getSessionSpeed = () => speed;

export const setSessionSpeed = (chosen: number) => {
  speed = chosen;
};
