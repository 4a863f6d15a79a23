/*
 * Mouse sizes its button state by Forward, so that stays last.
 */
namespace vrk.engine.input;

public enum PointerButton
{
    Left,
    Right,
    Middle,
    Back,
    Forward,
}
