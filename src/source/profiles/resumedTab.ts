let resumed = false;

/** Notes that the browser brought this tab back, rather than that somebody opened the app. */
export const markTabResumed = () => {
  resumed = true;
};

export const tabResumed = () => resumed;
