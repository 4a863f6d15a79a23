/*
 * Adds SDL's latest error to the message, so it must be created before another SDL call can
 * replace that error.
 */
namespace vrk.engine.sdl;

public sealed class SdlException(string failed) : Exception($"{failed}: {SDL_GetError()}");
