/** Whether a text, free of blanks around it, says enough to look for. One sign may be a word, a letter or a digit isn't. */
export const isSearchable = (text: string) => !/^[a-z\d]?$/i.test(text);
