let waiting = false;

/** Whether the frame that shows the latest move of the focus is still to come. */
export const isMoveDue = () => waiting;

export const noteMove = () => {
  waiting = true;
  requestAnimationFrame(() =>
    setTimeout(() => {
      waiting = false;
    }),
  );
};
