namespace vantrel.decks.select.display;

/// <summary>What happens on a screen that is about a flavour.</summary>
public sealed class EventsForFlavor
{
    [Authored]
    public string FlavorName { get; private set; } = "";

    [Authored("hasFlavor")]
    public SceneEvent HasFlavor { get; } = new();
}
