// Settings of whoever hosts these files. A newer build brings this file empty again: keep yours.
// `server` is offered on the sign-in screen; with `allowedHosts`, people can sign in to the servers of that list alone.
// `pluginRepository` is the manifest that lists the companion plugin, for servers that are yet to be set up.
window.VELMORIA_CONFIG = {};
