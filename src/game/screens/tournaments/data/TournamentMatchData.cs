/*
 * Turns a server match into what views show: one composition per player with their data, name,
 * image and result, and a deck if the match has one for them. Winner is read back from those
 * results instead of being kept. Players is replaced only on a fresh clone, so WithFirst can
 * reorder it and leave this match as it was.
 */
using vantrel.data;
using vantrel.tournaments.records;
using vrk.core.decks;
using vrk.core.match;

namespace vantrel.tournaments.data;

/// <summary>A match of a tournament.</summary>
public sealed class TournamentMatchData : DataComponent
{
    /// <summary>The portrait of nobody.</summary>
    public const string UNKNOWN_PLAYER_AVATAR = "vtr_3_098";

    public TournamentMatchData(TournamentV2Match match)
    {
        var isBye = match.Players.Length == 1;
        // A single player means a bye, so a nameless second is added and the list holds two.
        Players = [.. match.Players.Select(player => compose(match, player, isBye)), .. isBye ? [nobody()] : Array.Empty<DataComposition>()];
        GameID = match.GameID;
        (Round, Table, StartTime, EndTime, Tiebreaker) = (match.Round, match.Table, match.StartTime, match.EndTime, match.Tiebreaker);
    }

    /// <summary>A bye has somebody without a name as the second.</summary>
    public IReadOnlyList<DataComposition> Players { get; private set; }

    /// <summary>Null for a match that is only foreseen.</summary>
    public GameID? GameID { get; }

    public int? Round { get; }

    public int? Table { get; }

    public ZarnTime? StartTime { get; }

    public ZarnTime? EndTime { get; }

    public bool? Tiebreaker { get; }

    /// <summary>Null while nobody has won.</summary>
    public DataComposition? Winner => Players.FirstOrDefault(static player => player.GetOne<MatchWinLossData>().Won == true);

    /// <summary>The same match with one of its players named first.</summary>
    public TournamentMatchData WithFirst(DataComposition player)
    {
        // Looked up here and not in the clone, whose compositions are copies. The player has to
        // belong to this match, or First throws. With A and B, naming B finds place 1 and gives B,
        // A.
        var first = Players.Index().First(one => one.Item == player).Index;
        var clone = (TournamentMatchData)Clone();
        clone.Players = [clone.Players[first], .. clone.Players.Where((_, place) => place != first)];
        return clone;
    }

    public override DataComponent Clone()
    {
        var clone = (TournamentMatchData)base.Clone();
        clone.Players = [.. Players.Select(static player => player.Clone())];
        return clone;
    }

    private static DataComposition compose(TournamentV2Match match, TournamentV2MatchPlayer player, bool isBye)
    {
        var data = new TournamentMatchPlayerData(player);
        // Without a winner the result is null for everybody; otherwise it is true for the player
        // whose AccountID matches and false for the rest.
        var composition = new DataComposition(
            data,
            new BasicName(player.DisplayName),
            new BasicImage(data.AvatarImage),
            new MatchWinLossData(match.Winner is null ? null : match.Winner.Equals(player.AccountID), isBye));

        if (player.AccountID is { } id && match.Decks?.GetValueOrDefault(id) is { } deck)
        {
            composition.Add(Decks.Find().Create(deck));
        }

        return composition;
    }

    /// <summary>
    /// Won is false and not null, so a live round doesn't mark this seat with a FreeSeat.
    /// </summary>
    private static DataComposition nobody() => new(
        new TournamentMatchPlayerData(accountID: null, "") { AvatarImage = UNKNOWN_PLAYER_AVATAR },
        new BasicName(""),
        new BasicImage(UNKNOWN_PLAYER_AVATAR),
        new MatchWinLossData(won: false, isByeMatch: true));
}
