/*
 * Opens the browser's file dialog through a hidden input that stays in the page until the user
 * picks or cancels.
 */
import type { PickFile } from "./types";

export const pickFile: PickFile | undefined = (accept, onPicked) => {
  const input = document.createElement("input");
  input.type = "file";
  input.accept = accept;
  input.style.display = "none";
  const done = () => input.remove();
  input.addEventListener("cancel", done);
  input.addEventListener("change", () => {
    done();
    const file = input.files?.[0];
    if (!file) return;
    // The callback gets the promise at once, so a failed read reaches whoever awaits it.
    onPicked(file.arrayBuffer().then((bytes) => ({ name: file.name, bytes: new Uint8Array(bytes) })));
  });
  document.body.append(input);
  input.click();
};
