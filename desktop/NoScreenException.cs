/*
 * Ends Stage's constructor before InitWindow when Linux has DISPLAY and WAYLAND_DISPLAY both
 * empty.
 */
namespace Desktop;

public sealed class NoScreenException() : Exception("There is no screen to open a window on.");
