using vantrel.context;
using vantrel.deckEditor;
using vantrel.decks.select;
using vrk.core.decks;

namespace vantrel.tournaments.live;

/// <summary>
/// Whoever goes on building the deck with which they want to come to a match, to which they were called, plays with it if that begins by itself
/// meanwhile.
/// </summary>
public sealed class ChooseBuiltDeckInTime : Component
{
    private ZarnTime? end;

    protected override void OnStarted() => end = TimeUntilCalledMatch.FindEnd();

    protected override void OnFrame()
    {
        if (end is not { } time || !TimeUntilCalledMatch.IsNearlyOver(time))
        {
            return;
        }

        end = null;

        if (Finder.FindOrThrow<DeckEditScene>() is { IsLegal: true, Model.DeckID: { } id } && Decks.Find().All.TryGetValue(id, out var deck)
            && ContextObjectUtil.GetContextObject(BaseSelectDeck.ContextName)?.TryGetOne<SelectedDeck>() is { } choice)
        {
            (choice.Deck, choice.SelectionMade) = (deck, true);
        }
    }
}
