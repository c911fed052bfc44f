/**
 * Takes the nulls out of a reply, in place. The server leaves out what it has no value for, as the types say, but some of
 * its plugins write null, and a single one would cost a whole list. Entries of lists keep their places.
 */
export const withoutNulls = <Reply>(reply: Reply): Reply => {
  if (Array.isArray(reply)) for (const entry of reply) withoutNulls(entry);
  else if (typeof reply === "object" && reply !== null) {
    for (const name in reply) {
      if (reply[name] === null) delete reply[name];
      else withoutNulls(reply[name]);
    }
  }
  return reply;
};
