using vantrel.cards;
using vantrel.match.state;
using vantrel.tournaments;
using vantrel.tournaments.live;
using vrk.core.ids;
using vrk.core.match;

namespace vantrel.testing.curious.promises;

/// <summary>Whatever players have entered, nothing else that they have entered calls them away from it: they would lose what they paid for.</summary>
internal sealed class OneCall : Promise
{
    /// <summary>Whoever sits over a match for longer knows what waits for them, in seconds.</summary>
    private const double longestMatch = 600;

    /// <summary>The last match, and when it began.</summary>
    private (GameID? ID, double Since) last;

    public override IEnumerable<string> After(HeadlessGame game)
    {
        var match = Finder.FindOrThrow<CurrentMatch>();
        last = match.GameID == last.ID ? last : (match.GameID, game.Host.RealTime);
        var wanted = new SynchronousMatchReadyNotificationLookup().MatchingNotifications
            .Select(static one => (one.Payload as TournamentV2MatchReady)?.TournamentID).OfType<TournamentID>().Select(nameOf).ToHashSet();

        if (wanted.Count > 0 && match is { InMatch: true, IsObserving: false, ReceivedMatchEndMessage: false }
            && (match.TournamentID is not null || match.Mode is GameModes.Draft or GameModes.Forge or GameModes.Gauntlet or GameModes.Crucible)
            && game.Host.RealTime - last.Since < longestMatch)
        {
            wanted.Add(match.TournamentID is { } cup ? nameOf(cup) : $"{match.Mode}");
        }

        return wanted.Count > 1 ? [$"at the same time matches of {string.Join(" and ", wanted.Order(StringComparer.Ordinal))} want the player"] : [];
    }

    /// <summary>It is held again and again.</summary>
    private static string nameOf(TournamentID id) => $"{VantrelTournamentUtil.GetInternalTournamentName(id)} {id}";
}
