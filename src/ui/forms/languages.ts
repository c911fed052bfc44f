const choice = (name: string) => ({ value: name, label: name });

/** The languages that settings offer, under the names by which they are stored. */
export const languages = ["English", "Spanish", "French", "Japanese", "German"].map(choice);
