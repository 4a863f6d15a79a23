namespace vrk.core.localization;

/// <summary>A text with tokens that something else takes the place of.</summary>
public sealed class LocalizableTextVariables(string id, TextVariables? textVars = null) : LocalizableText(id)
{
    [JsonName("textVars")]
    public TextVariables? TextVars { get; } = textVars;

    public override string DisplayText => TextVars?.Apply(base.DisplayText) ?? base.DisplayText;
}
