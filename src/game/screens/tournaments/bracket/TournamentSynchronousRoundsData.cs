using vantrel.tournaments.data;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.tournaments.bracket;

/// <summary>
/// A live round: who plays whom in each of its parts. A <see cref="TournamentSynchronousDataUpdateSubscriber"/> brings it up to date, for as long as
/// somebody looks at it.
/// </summary>
/// <param name="tournamentID">The tournament.</param>
/// <param name="roundID">The round.</param>
/// <param name="shardID">Those among whom the player is; null for anybody.</param>
public abstract class TournamentSynchronousRoundsData(TournamentID tournamentID, TournamentRoundID? roundID, TournamentShardID? shardID)
    : VersionedDataComponent
{
    private readonly AccountID accountID = AccountProvider.Find().Account.AccountID;
    private TournamentV2SynchronousView? shown;

    public TournamentID TournamentID => tournamentID;

    public TournamentRoundID? RoundID => roundID;

    public TournamentShardID? ShardID => shardID;

    /// <summary>By the numbers of the parts, from 0, in the order in which they are shown.</summary>
    public SortedList<int, List<TournamentMatchData>> RoundMatches { get; } = [];

    /// <inheritdoc cref="TournamentV2SynchronousView.NextPart"/>
    public ZarnTime? NextPart => shown?.NextPart;

    /// <summary>Whether anybody plays or has played. Before that it is known who is there.</summary>
    public bool HasBegun => RoundMatches.Count > 0 && RoundMatches.Values[0].Exists(static match => match.GameID is not null);

    /// <summary>The player's own, in the last part that has one; null if there is none.</summary>
    public TournamentMatchData? LastPlayerMatch { get; private set; }

    /// <summary>Whether nothing is left to be played.</summary>
    public abstract bool AllSubRoundsComplete { get; }

    /// <summary>How many parts there are; -1 if nobody knows.</summary>
    public virtual int NumSubRounds { get; } = TournamentsV2Provider.Find().GetTournamentDefinition(tournamentID)?.RoundData
        .FirstOrDefault(round => Equals(round.RoundID, roundID))?.SynchronousData?.SubRounds ?? -1;

    /// <summary>The part that is played, from 1; 0 before the first.</summary>
    public int GetCurrentSubRound()
    {
        if (!HasBegun)
        {
            return 0;
        }

        for (var i = 0; i < RoundMatches.Count; i++)
        {
            if (RoundMatches.Values[i].Exists(static match => match.Winner is null))
            {
                return i + 1;
            }
        }

        return RoundMatches.Count;
    }

    /// <summary>Takes over how the round stands now. What is about another one is ignored.</summary>
    public void Update(TournamentV2SynchronousView view)
    {
        if (!tournamentID.Equals(view.TournamentID) || !Equals(roundID, view.RoundID) || (shardID is not null && !shardID.Equals(view.ShardID)))
        {
            return;
        }

        shown = view;
        buildMatchData(deDupeMatches(view.Matches));
        markDirty();
    }

    /// <summary>Begins with what was known of the same round.</summary>
    public void GoOnFrom(TournamentSynchronousRoundsData? former)
    {
        if (former?.shown is { } known)
        {
            Update(known);
        }
    }

    public override string ToString() => string.Join('\n', RoundMatches.Select(static round => $"Round {round.Key}:\n  {string.Join("\n  ", round.Value)}"));

    protected virtual void buildMatchData(IReadOnlyList<TournamentV2Match> matches)
    {
        RoundMatches.Clear();

        foreach (var round in matches.GroupBy(static match => match.Round))
        {
            RoundMatches[round.Key] = [.. round.Select(static match => new TournamentMatchData(match)).OrderBy(static match => match.Table ?? int.MaxValue)];
        }

        foreach (var player in RoundMatches.Values.SelectMany(static round => round).SelectMany(static match => match.Players))
        {
            if (player.GetOne<TournamentMatchPlayerData>().AccountID is null && player.GetOne<MatchWinLossData>().Won is null)
            {
                player.Add(new FreeSeat());
            }
        }

        populatePredictedMatchOutcomes();

        for (var i = RoundMatches.Count - 1; i >= 0; i--)
        {
            if (RoundMatches.Values[i].Find(isOwn) is { } own)
            {
                LastPlayerMatch = own;
                break;
            }
        }

        foreach (var player in LastPlayerMatch?.Players ?? [])
        {
            var data = player.GetOne<TournamentMatchPlayerData>();
            data.IsCurrentPlayerPosition |= accountID.Equals(data.AccountID);
        }
    }

    /// <summary>Adds what isn't decided yet but can be foreseen.</summary>
    protected virtual void populatePredictedMatchOutcomes()
    {
    }

    /// <summary>One match for each table, the one that began last.</summary>
    private static List<TournamentV2Match> deDupeMatches(TournamentV2Match[] matches)
    {
        var kept = new List<TournamentV2Match>();

        foreach (var match in matches)
        {
            var place = kept.FindIndex(other => (other.Round, other.Table) == (match.Round, match.Table));

            if (place < 0)
            {
                kept.Add(match);
            }
            else if (match.StartTime > kept[place].StartTime)
            {
                kept[place] = match;
            }
        }

        return kept;
    }

    private bool isOwn(TournamentMatchData match) => match.Players.Any(player => accountID.Equals(player.GetOne<TournamentMatchPlayerData>().AccountID));
}
