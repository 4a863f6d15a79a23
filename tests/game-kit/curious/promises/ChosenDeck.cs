using vantrel.decks.select;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.server;
using vantrel.tournaments.live;
using vrk.core.match;

namespace vantrel.testing.curious.promises;

/// <summary>Whoever chooses a deck for a match plays with it, also if that begins before they have said so.</summary>
internal sealed class ChosenDeck(LocalServer server, string username) : Promise
{
    /// <summary>What was chosen last, and on the way to which match.</summary>
    private (string Name, PlayGameCommand Way)? chosen;

    public override IEnumerable<string> Press(Sight sight)
    {
        look();
        return [];
    }

    public override IEnumerable<string> After(HeadlessGame game)
    {
        look();

        if (Hands.Screen == VtrScenes.Playmat && chosen is var (name, way) && server.MatchOf(username) is var (match, deck))
        {
            chosen = null;

            // Another one may have taken its place, which has brought its own deck or that of a run.
            if (deck is not null && deck != name
                && (way is PlayScheduledGame called ? called.GameID == new GameID(match) : Finder.FindOrThrow<CurrentMatch>().TournamentID is null))
            {
                yield return "a match begins with another deck than the chosen one";
            }
        }
    }

    private void look()
    {
        if (Finder.TryFind(out GameDeckSelector? decks)
            && decks.GetComponentOrThrow<SubscriptionProvider>().Data?.TryGetOne<DeckSelectorModel>()?.SelectedDeck is { } deck
            && CommandRegistry.GetRunningCommands().OfType<PlayGameCommand>().FirstOrDefault() is { } way)
        {
            chosen = (deck.ToSerializableDeck().Name ?? "", way);
        }
    }
}
