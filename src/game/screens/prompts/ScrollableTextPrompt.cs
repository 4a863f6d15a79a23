namespace vantrel.prompts;

/// <summary>Tells the player something that is longer than the screen is high.</summary>
public sealed class ScrollableTextPrompt(LocalizedString message, LocalizedString? title) : OkPrompt(message, title)
{
    public override IEnumerable<string> PrefabLookupTags => [];
}
