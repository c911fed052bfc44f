import { askUser } from "./askUser";

const KEY = "device-permissions";

const granted = () => new Set((localStorage.getItem(KEY) ?? "").split(" "));

const ANSWERS = { Allow: "granted", "Don't allow": "denied", "Don't ask again": "never_ask_again" } as const;

/** What the user lets the app do. Only the permission itself is remembered, and not a refusal. */
export const PermissionsAndroid = {
  check: async (permission: string) => granted().has(permission),
  async request(permission: string) {
    const answer = await askUser("Allow Velmoria to read videos?", Object.keys(ANSWERS) as (keyof typeof ANSWERS)[]);
    if (answer === "Allow") localStorage.setItem(KEY, [...granted(), permission].join(" "));
    return answer ? ANSWERS[answer] : "denied";
  },
};
