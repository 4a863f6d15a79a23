using vrk.engine.drawing;

namespace vantrel.ui.texts;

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
        label.Value = string.IsNullOrEmpty(text) ? "" : text[..lengthOf(text)];
    }

    /// <summary>No letter is cut in two, though some take two places.</summary>
    private int lengthOf(string text)
    {
        var length = (int)Math.Clamp(MathF.Round(Percent * text.Length), 0, text.Length);
        return length > 0 && length < text.Length && char.IsHighSurrogate(text[length - 1]) ? length - 1 : length;
    }
}
