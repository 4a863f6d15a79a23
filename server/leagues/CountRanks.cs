using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.quests;

namespace vantrel.server.leagues;

/// <summary>Ranked matches, and those of drafts.</summary>
internal sealed class CountRanks : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (Leagues.LadderFor(played.Game.For, played.Game.Mode) is { } league && Occasions.CountsForRanks(played))
        {
            played.Server.Leagues.Count(played, league, told);
        }
    }
}
