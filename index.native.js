// Where Metro begins the bundle of the phones and TVs. Its configuration writes the first file, for all that follow.
import "./dist/native/globals";
import "./src/app/main";
