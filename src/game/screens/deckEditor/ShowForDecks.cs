using vantrel.decks.edit;

namespace vantrel.deckEditor;

/// <summary>Shows its object only while decks of some kinds are built.</summary>
public sealed class ShowForDecks : Component
{
    [Authored]
    private List<DeckBuilderConfig.Mode> modes = [];

    protected override void OnStarted() => Object.SetActive(modes.Contains(Finder.FindOrThrow<DeckEditScene>().SelectedMode));
}
