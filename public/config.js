// Settings of whoever hosts these files. The project's guide for hosts (docs/hosting.md) lists them.
window.VELMORIA_CONFIG = {};
