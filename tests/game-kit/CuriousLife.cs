using vantrel.match.state;
using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.testing;

/// <summary>What comes over players without their doing.</summary>
internal static class CuriousLife
{
    /// <summary>Each by the step's name. It is told the player's user name.</summary>
    public static readonly IReadOnlyDictionary<string, Action<SignedInGame, string>> Events = new Dictionary<string, Action<SignedInGame, string>>
    {
        ["gift"] = static (game, player) => game.Server.Give(player, "gold", 100),
        ["friend"] = static (game, player) => game.Server.HaveFriendAsk(player),

        // It waits for them.
        ["call"] = static (game, player) => game.Server.SetMatch(player, other: null, TimeSpan.FromHours(2)),

        // Nobody plays two matches at once, but whoever only watches one has to come.
        ["match"] = static (game, player) =>
        {
            var watches = Finder.FindOrThrow<CurrentMatch>() is { InMatch: true, IsObserving: true };

            if (watches || MatchmakingProvider.Find().Current is not { Status: Statuses.InGame })
            {
                var set = new GameID(game.Server.SetMatch(player, other: null, TimeSpan.Zero));
                game.WaitForThreads(() => MatchmakingProvider.Find().Current?.GameID == set);
            }
        },

        ["cut"] = static (game, player) => game.Server.SessionOf(player)?.Cut(),
        ["outage"] = static (game, player) =>
        {
            game.Server.SetReachable(false);
            game.Server.SessionOf(player)?.Cut();
            game.RunFrames(150);
        },
    };
}
