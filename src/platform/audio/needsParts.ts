/** Whether the player refuses sound that can't be asked for in parts. */
export const needsParts = false;
