/*
 * Shapes runs, matches and standings for clients. TournamentV2Player.Of starts from a player's own
 * run, while the overloads that take a Shard start from a live round, where a player is an index
 * into shard.Players. Both end in TournamentV2Standing.Tell, which makes the metadata that its
 * callers then add to. The records are built afresh from the state at the time of the call, so a
 * later change to a run or shard needs a new one.
 */
using System.Text.Json.Serialization;
using vantrel.server.decks;
using vantrel.server.matches.telling;
using vantrel.server.tournaments;
using vantrel.server.tournaments.live;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>A run as its player's client knows it.</summary>
[KeysAsWritten]
internal sealed record TournamentV2Player(Guid PlayerID, Guid TournamentID, Guid AccountID, string DisplayName)
{
    public int Wins { get; init; }

    public int Losses { get; init; }

    /// <summary>The won ones.</summary>
    public int Tiebreakers { get; init; }

    /// <summary>
    /// Follows Wins, so it can't be set apart from it. Won tiebreakers don't count: three wins and
    /// one tiebreaker make 3.
    /// </summary>
    public double Score => Wins;

    /// <summary>
    /// Byes and tiebreakers are among them, in the order of the run.
    /// </summary>
    public TournamentV2Match[] Matches { get; init; } = [];

    /// <summary>
    /// Either 0 while the run is active or 1 once it is over; it doesn't count the matches or parts
    /// played.
    /// </summary>
    public int RoundsCompleted { get; init; }

    /// <summary>
    /// Holds none, one or two: first the deck of the run if there is one, then one made by deckOf
    /// if the run has a hero.
    /// </summary>
    public SerializableDeck[] Decks { get; init; } = [];

    public Guid[] Collection { get; init; } = [];

    /// <summary>
    /// Comes from the caller, as do Rank and isPaidBack; the run isn't asked for them.
    /// </summary>
    public Guid Round { get; init; }

    public bool Active { get; init; }

    public int? Rank { get; init; }

    /// <summary>
    /// Of copies what Tell gives into a new dictionary and adds isPaidBack to it.
    /// </summary>
    public Dictionary<string, object> Metadata { get; init; } = [];

    public int RunCount { get; init; }

    /// <summary>Those whom they play in a live round.</summary>
    public Guid? ShardID { get; init; }

    public int Byes { get; init; }

    /// <param name="isPaidBack">Whether the player gets back what they have paid if they give up now.</param>
    public static TournamentV2Player Of(TournamentRun run, Participant player, Guid round, int? rank, bool isPaidBack) =>
        new(run.ID, run.Tournament, player.AccountID, player.Name)
        {
            Wins = run.Wins,
            Losses = run.Losses,
            Tiebreakers = run.Tiebreakers,
            Matches = [.. run.Matches.Select(match => TournamentV2Match.Of(match, player))],
            RoundsCompleted = run.IsActive ? 0 : 1,
            Decks =
            [
                .. run.Deck is { } deck ? [deck] : Array.Empty<SerializableDeck>(),
                .. run.Hero is { } hero ? [deckOf(run, hero)] : Array.Empty<SerializableDeck>(),
            ],
            Collection = run.Collection,
            Round = round,
            Active = run.IsActive,
            Rank = rank,
            Metadata = new(TournamentV2Standing.Tell(player.Avatar.Picture, run.Wins, run.Losses, run.Way)) { ["isPaidBack"] = isPaidBack },
            RunCount = run.Count,
            ShardID = run.Shard,
            Byes = run.Matches.Count(static match => match.IsBye),
        };

    /// <summary>Clients find the hero in piles of their own.</summary>
    private static SerializableDeck deckOf(TournamentRun run, Guid hero) =>
        new(run.ID, "", [], new() { [DeckPiles.Hero] = [hero], [DeckPiles.Upgrades] = run.Upgrades });
}

/// <summary>
/// An empty GameID is left out of the JSON rather than written as zeros. Winner is null while a
/// live match is undecided.
/// </summary>
[KeysAsWritten]
internal sealed record TournamentV2Match(
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] Guid GameID,
    TournamentV2MatchPlayer[] Players,
    Guid? Winner,
    long StartTime,
    long EndTime)
{
    /// <summary>Whether it only decides between equals.</summary>
    public bool Tiebreaker { get; init; }

    /// <summary>The part of a live round to which it belongs.</summary>
    public int Round { get; init; }

    /// <summary>
    /// Stays 0 for a match taken from a run, just as Round does and as ShardID stays null.
    /// </summary>
    public int Table { get; init; }

    public Guid? ShardID { get; init; }

    /// <summary>A match of a live round, as all see it.</summary>
    public static TournamentV2Match Of(Shard shard, LiveRoundMatch match) => new(
        match.GameID,
        [.. ((int?[])[match.One, match.Other]).OfType<int>().Select(player => TournamentV2MatchPlayer.Of(shard, player))],
        match.Winner is { } winner ? shard.Players[winner].AccountID : null,
        match.Start,
        match.End)
    {
        // These place the match within the live round. Its players were filtered above: an empty
        // seat is a null index, which OfType drops, so Players may have fewer than two.
        Round = match.Part, Table = match.Table, ShardID = shard.ID,
    };

    /// <summary>
    /// The run's player comes first, and a bye has nobody after them. Winner is always set here:
    /// whatever isn't won counts for the opponent, so an undecided match would appear as lost.
    /// </summary>
    public static TournamentV2Match Of(TournamentMatch match, Participant player) => new(
        match.GameID,
        [
            new(player.AccountID, player.Name, new() { ["avatarImage"] = player.Avatar.Picture }),
            .. match.IsBye ? [] : (TournamentV2MatchPlayer[])[new(match.Opponent, match.OpponentName, new() { ["avatarImage"] = match.OpponentPicture })],
        ],
        match.IsWon ? player.AccountID : match.Opponent,
        match.Start,
        match.End)
    {
        Tiebreaker = match.IsTiebreaker,
    };
}

/// <summary>
/// An empty AccountID is left out of the JSON. Metadata is fuller for a live round, with wins and
/// losses, than for a match of a run, which has only the picture.
/// </summary>
[KeysAsWritten]
internal sealed record TournamentV2MatchPlayer(
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] Guid AccountID, string DisplayName, Dictionary<string, object> Metadata)
{
    /// <summary>
    /// Borrows the metadata of the standing, so a player has the same record and seed beside a
    /// match as in the standings.
    /// </summary>
    public static TournamentV2MatchPlayer Of(Shard shard, int player) =>
        new(shard.Players[player].AccountID, shard.Players[player].Name, TournamentV2Standing.Of(shard, player).Metadata);
}

/// <summary>A line of the standings.</summary>
[KeysAsWritten]
internal sealed record TournamentV2Standing(Guid AccountID, string DisplayName, string DisplayRank, Dictionary<string, object> Metadata)
{
    /// <summary>
    /// The place goes out unchanged as text, counted from 1.
    /// </summary>
    public static TournamentV2Standing Of(Placed one) =>
        new(one.Player.AccountID, one.Player.Name, $"{one.Place}", Tell(one.Player.Picture, one.Player.Wins, one.Player.Losses, one.Player.Way));

    /// <summary>Somebody in a live round, with their seed.</summary>
    public static TournamentV2Standing Of(Shard shard, int player)
    {
        var (seated, wins) = (shard.Players[player], shard.WinsOf(player));
        // Losses are the decided matches less the wins. With four matches, one of them undecided,
        // and two wins, that is 3 - 2 = 1. The way is empty, so no entryMethod is told.
        var told = Tell(seated.Picture, wins, shard.Matches.Count(match => match.Has(player) && match.Winner is not null) - wins, "");

        // Before the round begins nobody has one.
        if (shard.ID != Guid.Empty)
        {
            told["preSeed"] = player + 1;
        }

        // The rank shown is the seed, not a place earned by wins: index 0 gives "1". It is given
        // even when preSeed is left out.
        return new(seated.AccountID, seated.Name, $"{player + 1}", told);
    }

    /// <summary>
    /// Makes a new dictionary at each call, so that callers can add keys of their own without
    /// touching another player's.
    /// </summary>
    public static Dictionary<string, object> Tell(string picture, int wins, int losses, string way)
    {
        var told = new Dictionary<string, object> { ["avatarImage"] = picture, ["wins"] = wins, ["losses"] = losses };

        // Without a way the key is missing altogether, instead of being there with empty text.
        if (way != "")
        {
            told["entryMethod"] = way;
        }

        return told;
    }
}
