export { requestFocus as returnFocus } from "../focus/requestFocus";
