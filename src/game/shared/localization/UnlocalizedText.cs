namespace vantrel.localization;

/// <summary>Words that are shown as they are, such as a player's name, where a text by its key is expected.</summary>
public sealed class UnlocalizedText : LocalizableText
{
    public UnlocalizedText(string text)
        : base(text) => DisplayText = text;

    /// <summary>Also with the dollar signs that a key would lose.</summary>
    public override string DisplayText { get; }
}
