/** Gives the address of a picture, by its file name. */
export type Art = (fileName: string) => string;
