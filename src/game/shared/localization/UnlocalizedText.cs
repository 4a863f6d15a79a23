namespace vantrel.localization;

/// <summary>Words that are shown as they are, such as a player's name, where a text by its key is expected.</summary>
public sealed class UnlocalizedText(string text) : LocalizableText(text)
{
    public override string DisplayText => Words;
}
