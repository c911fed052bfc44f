/** Said of something that the server doesn't have, or doesn't show to this user. */
export const goneTexts = (what: string) => ({
  title: `This ${what} isn't here`,
  text: "It may have been deleted, or isn't open to your account.",
});
