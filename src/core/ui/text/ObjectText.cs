using vrk.engine.drawing;

namespace vrk.core.ui.text;

/// <summary>Holds a text for those below it that show it or show whether there is one.</summary>
public class ObjectText : Component
{
    [Authored]
    public string Text { get; set; } = "";
}

/// <summary>Shows an object while the <see cref="ObjectText"/> above has a text, or while it has none.</summary>
public sealed class ShowWithText : Component
{
    [Authored]
    public bool ShowIfText = true;

    [Authored("object")]
    public SceneObject ShownObject = null!;

    private ObjectText text = null!;

    protected override void OnCreated() => text = Object.GetComponentInParents<ObjectText>()!;

    protected override void OnFrame()
    {
        var isWanted = string.IsNullOrEmpty(text.Text) != ShowIfText;

        if (ShownObject.ActiveSelf != isWanted)
        {
            ShownObject.SetActive(isWanted);
        }
    }
}

/// <summary>Shows the beginning of the <see cref="ObjectText"/> above, so that an animation can write it letter by letter.</summary>
public sealed class ShowPercentageOfText : Component
{
    /// <summary>How much of the text shows, from 0 to 1.</summary>
    [Authored]
    public float Percent { get; set; }

    [Authored]
    private Text label = null!;

    private ObjectText objectText = null!;
    private string? cachedText = "";
    private float cachedPercent = float.NaN;

    protected override void OnCreated() => objectText = Object.GetComponentInParents<ObjectText>()!;

    protected override void OnFrame()
    {
        var text = objectText.Text;

        if (text == cachedText && Percent == cachedPercent)
        {
            return;
        }

        (cachedText, cachedPercent) = (text, Percent);
        label.Value = string.IsNullOrEmpty(text) ? "" : StringUtil.Begin(text, (int)Math.Clamp(MathF.Round(Percent * text.Length), 0, text.Length));
    }
}
