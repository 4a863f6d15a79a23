namespace vantrel.server.tournaments.live;

/// <summary>How a round goes that all play at the same time.</summary>
/// <param name="Pairing">Who plays whom.</param>
/// <param name="Seats">How many play each other.</param>
/// <param name="Parts">How many matches a player has at most.</param>
internal sealed record LiveRules(Pairing Pairing, int Seats, int Parts)
{
    /// <summary>How long players are called to a match before it begins.</summary>
    public static readonly TimeSpan Call = TimeSpan.FromSeconds(60);

    /// <summary>
    /// Then whoever has more health wins, and the others needn't wait. Half of all matches are over after nine turns of a player, and nine in ten after
    /// thirteen. So hardly anybody loses because they think, even if they take all the time that their turns have, and nobody wins by letting it pass.
    /// </summary>
    public static readonly TimeSpan LongestMatch = TimeSpan.FromMinutes(20);

    /// <summary>At how many seconds before that players are told.</summary>
    public static readonly int[] Warnings = [120, 60, 30, 10];

    /// <summary>Between two parts.</summary>
    public static readonly TimeSpan Break = TimeSpan.FromSeconds(20);

    /// <summary>With the time until the next one.</summary>
    public static readonly TimeSpan LongestPart = Call + LongestMatch + Break;

    /// <summary>Of the whole round at most.</summary>
    public TimeSpan Length => Parts * LongestPart;
}

internal enum Pairing
{
    /// <summary>Whoever loses is out.</summary>
    Bracket,

    /// <summary>All play to the end, against those who have won as often.</summary>
    Swiss,
}
