using vantrel.leagues;
using vrk.engine.drawing;

namespace vantrel.ranking.views;

/// <summary>Writes somebody's place into the text on its object.</summary>
public sealed class RankRenderer : Subscriber<LeaderboardRankData>
{
    /// <summary>The key of a text around the place; the place alone if empty.</summary>
    [Authored]
    private string prefix = "";

    /// <summary>What stands there for who has no place.</summary>
    [Authored]
    private string notRankedLocString = "";

    protected override void modelChanged()
    {
        var rank = Model switch
        {
            LeaderboardPlaceholderRankData { EndRank: { Length: > 0 } end } => $"{Model.Rank} - {end}",
            { Rank.Length: 0 } => L.LT(notRankedLocString),
            _ => Model!.Rank,
        };
        this.GetComponentOrThrow<Text>().Value = prefix.Length == 0 ? rank : L.LT(prefix, rank);
    }
}
