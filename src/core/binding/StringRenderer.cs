namespace vrk.core.binding;

/// <summary>Shows a text, or what a text stands for.</summary>
public abstract class StringRenderer : Component
{
    [Authored]
    protected string defaultValue = "";

    public void RenderDefault() => Render(defaultValue);

    public abstract void Render(string value);
}
