namespace vantrel.server.tournaments.live;

/// <summary>Finds who plays whom where all play to the end: those who have won as often, and nobody twice.</summary>
internal static class SwissPairs
{
    public static IEnumerable<(int One, int? Other)> Of(Shard shard)
    {
        var met = shard.Matches.Where(static match => match.Other is not null).SelectMany(
            static match => ((int, int)[])[(match.One, match.Other!.Value), (match.Other!.Value, match.One)]).ToHashSet();
        var rested = shard.Matches.Where(static match => match.Other is null).Select(static match => match.One).ToHashSet();
        int[] players = [.. shard.Ranking()];

        if (int.IsEvenInteger(players.Length))
        {
            return pair(players, met) ?? pair(players, [])!;
        }

        // The lowest who hasn't had a rest gets it, if the others can be paired then. It counts as won, so whoever could come to a match comes last: they
        // would have a prize for entering alone.
        int[] resting = [.. players.Reverse().OrderBy(rested.Contains).ThenBy(player => shard.Players[player] is { Run: not null, IsGone: false })];
        return resting.Select(one => pair([.. players.Where(player => player != one)], met) is { } pairs ? pairs.Append((one, null)) : null)
            .FirstOrDefault(static pairs => pairs is not null)
            ?? pair([.. players.Where(player => player != resting[0])], [])!.Append((resting[0], null));
    }

    /// <returns>Null if some would have to meet again.</returns>
    private static List<(int One, int? Other)>? pair(int[] players, HashSet<(int, int)> met)
    {
        if (players.Length == 0)
        {
            return [];
        }

        foreach (var other in players.Skip(1))
        {
            if (!met.Contains((players[0], other)) && pair([.. players.Skip(1).Where(player => player != other)], met) is { } rest)
            {
                return [(players[0], other), .. rest];
            }
        }

        return null;
    }
}
