using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.matches.telling;

namespace vantrel.server.leagues;

/// <summary>Ranked matches, and those of drafts.</summary>
internal sealed class CountRanks : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (leagueOf(played.Game) is { } league)
        {
            played.Server.Leagues.Count(played, league, told);
        }
    }

    private static string? leagueOf(Game game) => (game.For.Feature, game.Mode) switch
    {
        ("Draft", _) => "Draft",
        ("Versus", Game.Ranked) => "Constructed",
        ("Versus", Game.Expedition) => "Expedition",
        _ => null,
    };
}
