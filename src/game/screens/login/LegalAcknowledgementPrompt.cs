using vantrel.prompts;

namespace vantrel.login;

/// <summary>Has the player accept something long.</summary>
public sealed class LegalAcknowledgementPrompt(LocalizedString title, LocalizedString message, LocalizedString positiveText, LocalizedString negativeText)
    : BinaryPrompt(message, negativeText, positiveText, title)
{
    public override IEnumerable<string> PrefabLookupTags => [];
}
