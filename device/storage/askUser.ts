/** A dialog of the device itself, outside the app. Answers undefined when it is closed without a choice. */
export const askUser = <Answer extends string>(question: string, answers: readonly Answer[]) =>
  new Promise<Answer | undefined>((resolve) => {
    const dialog = document.createElement("dialog");
    dialog.setAttribute("aria-label", question);
    dialog.append(question);
    for (const answer of answers) {
      const button = document.createElement("button");
      button.textContent = answer;
      button.onclick = () => dialog.close(answer);
      dialog.append(button);
    }
    dialog.onclose = () => {
      dialog.remove();
      resolve(answers.find((answer) => answer === dialog.returnValue));
    };
    // The app's own keys aren't for what lies above it.
    dialog.onkeydown = (event) => event.stopPropagation();
    document.body.append(dialog);
    dialog.showModal();
  });
