namespace vantrel.server.achievements;

/// <summary>What features report for achievements, as content files call it.</summary>
internal static class Reached
{
    /// <summary>On any ladder.</summary>
    public const string RankedPoints = "ranked points";

    /// <summary>Different ones that the player owns.</summary>
    public const string Cards = "cards";

    /// <summary>In one run, like the next ones.</summary>
    public const string ForgeWins = "forge wins";

    public const string GauntletWins = "gauntlet wins";

    public const string DraftWins = "draft wins";

    public static readonly string[] All = [RankedPoints, Cards, ForgeWins, GauntletWins, DraftWins];
}
