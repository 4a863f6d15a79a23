using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.leagues;

/// <summary>Ranked matches, and those of drafts.</summary>
internal sealed class CountRanks : Aftermath
{
    public override bool IsForEveryMatch => true;

    /// <summary>A player who gives up has lost, however soon that was. Otherwise they could wait for an easier opponent.</summary>
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (Leagues.LadderFor(played.Game.For, played.Game.Mode) is { } league && (played.Counts || played.Deeds.HasGivenUp))
        {
            played.Server.Leagues.Count(played, league, told);
        }
    }
}
