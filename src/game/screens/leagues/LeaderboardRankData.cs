using System.Globalization;

namespace vantrel.leagues;

/// <summary>A place on a board, as players read it. It can be a mark of the server's instead of a number, and is empty for who has none.</summary>
/// <param name="qualified">Whether it is enough to go on; null where there is nothing to go on to.</param>
public class LeaderboardRankData(string rank, bool? qualified = null) : DataComponent
{
    /// <summary>Stands for the place of whoever has a bounty on them.</summary>
    public const string Bounty = "-";

    public LeaderboardRankData(int rank, bool? qualified = null)
        : this(rank.ToString(CultureInfo.InvariantCulture), qualified)
    {
    }

    public string Rank => rank;

    public bool? Qualified => qualified;
}

/// <summary>Stands for the places between two, which aren't listed.</summary>
public sealed class LeaderboardPlaceholderRankData(string rank, string endRank) : LeaderboardRankData(rank)
{
    public string EndRank => endRank;
}
