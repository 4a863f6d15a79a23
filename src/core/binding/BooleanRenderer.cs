/*
 * Subclasses implement Render; RenderDefault sends the authored default down that same path.
 */
namespace vrk.core.binding;

/// <summary>Shows whether something holds.</summary>
public abstract class BooleanRenderer : Component
{
    [Authored]
    protected bool defaultToTrue;

    public void RenderDefault() => Render(defaultToTrue);

    public abstract void Render(bool value);
}
