using System.Numerics;
using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.tournaments.bracket;

/// <summary>
/// A live round in which whoever loses is out. It also has the matches of the next part as far as its players are known, and after the last one a
/// part with the champion alone.
/// </summary>
public sealed class TournamentBracketData(TournamentID tournamentID, TournamentRoundID? roundID, TournamentShardID? shardID)
    : TournamentSynchronousRoundsData(tournamentID, roundID, shardID)
{
    /// <summary>The number of the first part; 0 if there is none, like those of the others.</summary>
    public int FirstRound => RoundMatches.Count == 0 ? 0 : RoundMatches.Keys[0];

    /// <summary>The last one of which anything is known.</summary>
    public int LastPlayedRound => RoundMatches.Count == 0 ? 0 : RoundMatches.Keys[^1];

    /// <summary>The part after which nothing is played.</summary>
    public int EndingRound => RoundMatches.Count == 0 ? 0
        : base.NumSubRounds == -1 ? ExpectedEndingRound
        : Math.Min(ExpectedEndingRound, FirstRound + base.NumSubRounds);

    /// <summary>The part in which only the champion would be left.</summary>
    public int ExpectedEndingRound => FirstRound + (BracketSize > 0 ? int.Log2(BracketSize) : 0);

    /// <summary>How many places the first part has.</summary>
    public int BracketSize => RoundMatches.Count == 0 ? 0 : (int)BitOperations.RoundUpToPowerOf2((uint)(2 * RoundMatches.Values[0].Count));

    public override int NumSubRounds => base.NumSubRounds == -1 ? EndingRound : base.NumSubRounds;

    public override bool AllSubRoundsComplete
    {
        get
        {
            if (RoundMatches.Count == 0 || LastPlayedRound != EndingRound || RoundMatches.Values[^1] is not { Count: > 0 } last)
            {
                return false;
            }

            return RoundMatches.TryGetValue(LastPlayedRound - 1, out var former) && former.Count / 2 != last.Count
                ? former.Count <= 1 && last[0].Winner is not null
                : last.TrueForAll(static match => match.Players.Count == 2
                    && match.Players.All(static player => player.GetOne<TournamentMatchPlayerData>().AccountID is not null));
        }
    }

    /// <summary>In which order seeds take the places of the first part.</summary>
    public static IEnumerable<int> PreSeedOrder(int size)
    {
        return branch(1, 1);

        IEnumerable<int> branch(int seed, int width)
        {
            var other = (2 * width) + 1 - seed;
            return 2 * width >= size ? [seed, other]
                : int.IsOddInteger(seed) ? branch(seed, 2 * width).Concat(branch(other, 2 * width))
                : branch(other, 2 * width).Concat(branch(seed, 2 * width));
        }
    }

    public override string ToString() =>
        $"[TournamentBracketData: Size: {BracketSize} Start: {FirstRound} End: {EndingRound} Last Played: {LastPlayedRound} \n"
        + $"  ShardID: {ShardID}\n{base.ToString()}]";

    protected override void buildMatchData(IReadOnlyList<TournamentV2Match> matches)
    {
        numberPlayers(matches);
        base.buildMatchData(matches);
    }

    protected override void populatePredictedMatchOutcomes()
    {
        // Each time one more part is foreseen, or the rest of one that has begun.
        while (RoundMatches.Count > 0)
        {
            var (number, last) = (LastPlayedRound, RoundMatches.Values[^1]);

            if (number == ExpectedEndingRound - 1 && last.Count == 1)
            {
                if (last[0].Winner is { } champion)
                {
                    RoundMatches[number + 1] = [last[0].WithFirst(champion)];
                }

                return;
            }

            if (number >= ExpectedEndingRound)
            {
                return;
            }

            if (number > FirstRound && RoundMatches.TryGetValue(number - 1, out var former) && last.Count < former.Count / 2)
            {
                for (var i = last.Count; i < former.Count / 2; i++)
                {
                    last.Add(predict(number, i, former));
                }

                continue;
            }

            RoundMatches[number + 1] = [.. Enumerable.Range(0, last.Count / 2).Select(i => predict(number + 1, i, last))];
            return;
        }
    }

    private static TournamentMatchData predict(int round, int table, List<TournamentMatchData> source) =>
        new(new TournamentV2Match { Round = round, Table = table, Players = [winnerOf(source[2 * table]), winnerOf(source[(2 * table) + 1])] });

    /// <summary>Nobody while the match goes on.</summary>
    private static TournamentV2MatchPlayer winnerOf(TournamentMatchData match) => match.Winner?.GetOne<TournamentMatchPlayerData>() is { } winner
        ? new()
        {
            AccountID = winner.AccountID,
            DisplayName = winner.DisplayName,
            DisplayName2 = winner.DisplayName,
            Metadata = new() { ["avatarImage"] = winner.AvatarImage, ["preSeed"] = winner.PreSeedRank },
        }
        : new() { Metadata = null };

    /// <summary>Players have the numbers of the places that they take in the first part. If somebody has none, nobody has.</summary>
    private static void numberPlayers(IReadOnlyList<TournamentV2Match> matches)
    {
        TournamentV2Match[] first = [.. matches.Where(static match => match.Round == 0).OrderBy(static match => match.Table)];

        // Before all seats are taken nobody has a number.
        if (first.Length == 0 || !int.IsPow2(first.Length) || first.SelectMany(static match => match.Players).Any(static player => player.AccountID is null))
        {
            return;
        }

        var numbers = new Dictionary<AccountID, int>();

        foreach (var (place, seed) in PreSeedOrder(2 * first.Length).Index())
        {
            // There is nobody to play in a bye.
            if (first[place / 2].Players.ElementAtOrDefault(place % 2)?.AccountID is { } player)
            {
                numbers[player] = seed;
            }
        }

        foreach (var player in matches.SelectMany(static match => match.Players))
        {
            if (player.AccountID is not { } id || !numbers.ContainsKey(id))
            {
                Log.Warning(
                    $"Player {player.AccountID} is in a listed match, but we have no knowledge of them "
                    + "in our preSeedLookup!  Something has gone wrong with the match info for this round for this to happen.");
                return;
            }
        }

        foreach (var player in matches.SelectMany(static match => match.Players))
        {
            (player.Metadata ??= [])["preSeed"] = numbers[player.AccountID!];
        }
    }
}
