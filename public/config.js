// Settings of whoever hosts these files. `server` is offered on the sign-in screen;
// with `allowedHosts`, people can sign in to the servers of that list alone.
window.VELMORIA_CONFIG = {};
