import { createVersionChoices } from "./createVersionChoices";

export const { getVersionChoice, setVersionChoice, onVersionChoice } = createVersionChoices();
