using vantrel.cards;
using vantrel.decks.formats;
using vantrel.match.start;

namespace vantrel.landing;

/// <summary>Leads the player into a match against somebody else.</summary>
public sealed class EnterVersusGame : Component
{
    [Authored]
    private GameModes gameMode = GameModes.None;

    public void EnterEvent() => CommandUtil.Execute(new PlayVersusGame(gameMode, PregameDeckFormatUtil.GetDeckFormatIDFromPrefs()));
}
