namespace vantrel.match.state;

/// <summary>How a match is shown, as the server wants it.</summary>
/// <param name="options">What it says of the match.</param>
public sealed class MatchSettings(Dictionary<string, string> options)
{
    private readonly Participant? opponent =
        options.GetValueOrDefault("participantData") is { Length: > 0 } players ? new ParticipantsData(players).Opponent : null;

    public string OpponentName => opponent is null ? options.GetValueOrDefault("OpponentName", "") : opponent.Username ?? "";

    public string OpponentImage => opponent is null ? options.GetValueOrDefault("OpponentImage", "") : opponent.Image ?? "";

    /// <summary>Whether the first player's name is one that the game gives, in the player's language.</summary>
    public bool LocalizePlayer1Name { get; } = options.IsTrue("LocalizePlayerName");

    public bool ShowVictoryScreen { get; } = options.Read("ShowVictoryScreen", true);

    public bool ShowDefeatScreen { get; set; } = options.Read("ShowDefeatScreen", true);

    /// <summary>Empty for the usual one.</summary>
    public string AlternateVictoryAnimation { get; } = options.GetValueOrDefault("EndingAnimation", "");

    /// <inheritdoc cref="AlternateVictoryAnimation"/>
    public string AlternateDefeatAnimation { get; } = options.GetValueOrDefault("DefeatAnimation", "");

    public bool ShowTutorialHangers { get; } = options.Read("ShowTutorialHangers", false);

    /// <summary>From how much damage on a hit is a big one; -1 for the usual amount.</summary>
    public int AlternateLargeDamageThreshold { get; } = options.Read("ModifyBigHitNumber", -1);

    public bool DisplayPlayerTurnShield { get; } = options.Read("DisplayPlayerTurnShield", true);
}
