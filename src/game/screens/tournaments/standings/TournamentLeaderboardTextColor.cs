using vrk.engine.drawing;

namespace vantrel.tournaments.standings;

/// <summary>Colours words in the standings by whether they are the player's.</summary>
public sealed class TournamentLeaderboardTextColor : Component
{
    [Authored]
    private Color colorIsPlayer = Color.White;

    [Authored]
    private Color colorDefault = Color.White;

    /// <summary>That beside it if there is none.</summary>
    [Authored]
    private Text? leaderboardText;

    public void UpdateTextColor(bool isPlayer) =>
        (leaderboardText.Exists() ? leaderboardText : this.GetComponentOrThrow<Text>()).Tint = isPlayer ? colorIsPlayer : colorDefault;
}
