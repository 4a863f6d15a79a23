/*
 * RenderDefault puts the authored number through the Render that subclasses implement.
 */
namespace vrk.core.binding;

/// <summary>Shows a number.</summary>
public abstract class IntRenderer : Component
{
    [Authored]
    protected int defaultValue;

    public void RenderDefault() => Render(defaultValue);

    public abstract void Render(int value);
}
