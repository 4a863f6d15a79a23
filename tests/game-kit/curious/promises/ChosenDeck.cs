using vantrel.cards;
using vantrel.deckEditor;
using vantrel.decks.commands;
using vantrel.decks.edit;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.server;
using vantrel.tournaments.live;
using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.testing.curious.promises;

/// <summary>Whoever chooses a deck for a match plays with it, also if that begins before they have said so.</summary>
internal sealed class ChosenDeck(LocalServer server, string username) : Promise
{
    /// <summary>What was chosen last, and on the way to which match.</summary>
    private (string Name, PlayGameCommand Way)? chosen;

    public override IEnumerable<string> Press(Sight sight)
    {
        look(sight.Game);
        return [];
    }

    public override IEnumerable<string> After(HeadlessGame game)
    {
        look(game);

        if (Hands.Screen == VtrScenes.Playmat && chosen is var (name, way))
        {
            chosen = null;

            // Another one may have taken its place, to which they were called, or which belongs to a run.
            if (server.MatchOf(username) is var (match, deck) && deck is not null
                && (way is PlayScheduledGame called ? called.GameID == new GameID(match) : Finder.FindOrThrow<CurrentMatch>().Mode != GameModes.Event))
            {
                Checks++;

                if (deck != name)
                {
                    yield return "a match begins with another deck than the chosen one";
                }
            }
        }
    }

    /// <summary>What can't be played doesn't come.</summary>
    private void look(HeadlessGame game)
    {
        if (CommandRegistry.GetRunningCommands().OfType<PlayGameCommand>().FirstOrDefault() is not { } way)
        {
            // Whoever has gone elsewhere has chosen nothing.
            if (Hands.Screen is not (VtrScenes.GameDeckSelect or VtrScenes.DeckBuilder) && !VtrScenesUtil.IsPassedThrough(Hands.Screen))
            {
                chosen = null;
            }

            return;
        }

        // The server hears of no other one any more. Nor does it from whoever has gone to a match that gives them none to choose: what they were building
        // is no choice.
        if (way is PlayScheduledGame { DeckSelectionComplete: true }
            || (TimeUntilCalledMatch.FindEnd() is { } end && (end - SessionProvider.Find().ServerTimeNow).TotalSeconds < OpenDeck.Ahead))
        {
            return;
        }

        if (CommandRegistry.GetRunningCommands().Any(static one => one is CloneDeckCommand or CloneDeckForOtherFormat)
            || (way is PlayScheduledGame && Clocks.Differ((SignedInGame)game, TimeSpan.FromSeconds(2))))
        {
            // A copy is chosen as soon as it is there. Where time is quicker than life the server may not wait for a deck as long as the game believes.
            chosen = null;
        }
        else if (Finder.TryFind(out GameDeckSelector? decks) && decks.Model?.SelectedDeck is { } deck)
        {
            chosen = Selectable.All.Any(static one => one.Object.Name == "play" && one.IsInteractable()) ? (deck.Name ?? "", way) : null;
        }
        else if (OpenDeck.Find() is { } open)
        {
            chosen = open.IsLegal ? (open.GetOne<DeckName>().Name ?? "", way) : null;
        }
    }
}
