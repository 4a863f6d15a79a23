using vrk.core.rendering;

namespace vrk.core.binding;

/// <summary>Gives the piece on its object the colour that the text names.</summary>
public class StringSafeMaterialColorRenderer : StringRenderer
{
    [Authored]
    private ColorMapItem[] colorMap = [];

    private SafeMaterial mat = null!;

    /// <summary>An unknown name changes nothing.</summary>
    public override void Render(string value)
    {
        foreach (var item in colorMap)
        {
            if (item.name == value)
            {
                mat.Color = item.color;
                return;
            }
        }
    }

    protected override void OnCreated() => mat = GetComponent<SafeMaterial>()!;
}

/// <summary>A text, and the colour that stands for it.</summary>
public sealed class ColorMapItem
{
    [Authored]
    public string name = "";

    [Authored]
    public Color color;
}
