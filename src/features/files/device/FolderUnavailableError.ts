/** A picked folder can't be read any more. */
export class FolderUnavailableError extends Error {
  override name = "FolderUnavailableError";

  constructor() {
    super("This folder isn't available. It may have been moved, or the drive taken out.");
  }
}
