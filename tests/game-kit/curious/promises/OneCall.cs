using vantrel.cards;
using vantrel.match.state;
using vantrel.tournaments;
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
        // Whoever has signed out is in nothing.
        if (!Finder.TryFind(out CurrentMatch? match) || !Finder.TryFind(out TournamentsV2Provider? tournaments))
        {
            return [];
        }

        last = match.GameID == last.ID ? last : (match.GameID, game.Host.RealTime);

        // In a live round all play at the same time.
        var wanted = tournaments.ActiveTournaments
            .Where(one => tournaments.GetEntryID(one.TournamentID!, requireActive: true) is { ShardID: not null })
            .Select(static one => $"{one.Name}").ToList();

        if (Eyes.IsCalled && match is { InMatch: true, IsObserving: false, ReceivedMatchEndMessage: false }
            && (match.TournamentID is { } own
                ? tournaments.GetEntryID(own, requireActive: true) is not { ShardID: not null }
                : match.Mode is GameModes.Draft or GameModes.Forge or GameModes.Gauntlet or GameModes.Crucible)
            && game.Host.RealTime - last.Since < longestMatch)
        {
            wanted.Add($"{match.Mode}");
        }

        Checks += wanted.Count > 0 ? 1 : 0;
        return wanted.Count > 1 ? [$"the player is wanted by {string.Join(" and ", wanted)} at the same time"] : [];
    }
}
