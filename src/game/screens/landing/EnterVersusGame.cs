using vantrel.cards;
using vantrel.decks.formats;
using vantrel.match.start;

namespace vantrel.landing;

/// <summary>Leads the player into a match against somebody else.</summary>
public sealed class EnterVersusGame : Component
{
    /// <summary>None for the kind of match that the player chose last.</summary>
    [Authored]
    private GameModes gameMode = GameModes.None;

    private static GameModes lastChosen => new BuyInData().Queue == BuyInData.PVPQueue.Ranked ? GameModes.Ranked : GameModes.Casual;

    public void EnterEvent() => CommandUtil.Execute(new PlayVersusGame(
        gameMode == GameModes.None ? lastChosen : gameMode, PregameDeckFormatUtil.GetDeckFormatIDFromPrefs()));
}
