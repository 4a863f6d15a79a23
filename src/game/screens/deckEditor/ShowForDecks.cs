using vantrel.context;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.select;

namespace vantrel.deckEditor;

/// <summary>Shows its object only while decks of some kinds are built.</summary>
public sealed class ShowForDecks : Component
{
    [Authored]
    private List<DeckBuilderConfig.Mode> modes = [];

    /// <summary>Whether it leads to another format.</summary>
    [Authored]
    private bool changesFormat;

    /// <summary>Whether the deck is chosen for a game of one format alone. As one of another it would be gone from the choice.</summary>
    public static bool IsFormatFixed =>
        ContextObjectUtil.GetContextObjectByComponent<DeckFormatData>(BaseSelectDeck.ContextName) is { AllowFormatChange: false };

    protected override void OnStarted() =>
        Object.SetActive(modes.Contains(Finder.FindOrThrow<DeckEditScene>().SelectedMode) && !(changesFormat && IsFormatFixed));
}
