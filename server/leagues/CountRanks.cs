using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.leagues;

/// <summary>Ranked matches, and those of drafts.</summary>
internal sealed class CountRanks : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (Leagues.LadderFor(played.Game.For, played.Game.Mode) is { } league)
        {
            played.Server.Leagues.Count(played, league, told);
        }
    }
}
