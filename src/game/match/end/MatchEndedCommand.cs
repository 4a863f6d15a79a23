using System.Collections;
using vantrel.cards;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;

namespace vantrel.match.end;

/// <summary>Leads the player out of a match that is over: after one against another player to the next one.</summary>
public sealed class MatchEndedCommand : Command
{
    private readonly CurrentMatch match = Finder.FindOrThrow<CurrentMatch>();

    protected override IEnumerator execute()
    {
        yield return new WaitForAllEndOfGameMessages();
        CommandUtil.Execute(findWayOut());
    }

    private Command findWayOut() => match.Mode switch
    {
        // All flavours have the same rules there, so only the last choice tells which it was.
        GameModes.Casual or GameModes.Ranked when match.IsPractice => new PlayVersusGame(GameModes.Casual, PregameDeckFormatUtil.GetDeckFormatIDFromPrefs()),
        GameModes.Ranked => new PlayVersusGame(GameModes.Ranked, DeckConstants.Default.DeckFormatID),
        GameModes.Expedition => new PlayVersusGame(GameModes.Ranked, PregameDeckFormatUtil.ExpeditionDeckFormatID),
        _ => new GoToLanding(),
    };
}
