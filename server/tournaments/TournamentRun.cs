using System.Text.Json.Serialization;
using vantrel.server.decks;
using vantrel.server.economy.ledger;
using vantrel.server.rewards;

namespace vantrel.server.tournaments;

/// <summary>One entry of a player into a tournament, and all that came of it. It is kept as it is here.</summary>
/// <param name="Tournament">As it is held that time.</param>
/// <param name="Number">Which time that is.</param>
/// <param name="Name">Of the tournament in the content.</param>
/// <param name="Count">Which of the player's runs it is there, from 1.</param>
internal sealed record TournamentRun(Guid ID, Guid Tournament, int Number, string Name, int Count)
{
    /// <summary>The other way in that was taken; empty for the usual one.</summary>
    public string Way { get; init; } = "";

    /// <summary>What was paid; null for nothing.</summary>
    public Money? Fee { get; init; }

    public bool IsActive { get; init; } = true;

    public IReadOnlyList<TournamentMatch> Matches { get; init; } = [];

    /// <summary>Null until the player has built one.</summary>
    public SerializableDeck? Deck { get; init; }

    /// <summary>The cards that they got for it, one entry for each copy.</summary>
    public Guid[] Collection { get; init; } = [];

    /// <summary>The packs that they haven't opened.</summary>
    public IReadOnlyList<SealedPack> Packs { get; init; } = [];

    /// <summary>How many they have got, opened or not.</summary>
    public int PacksGiven { get; init; }

    /// <summary>The packs between which they have yet to choose.</summary>
    public Guid[] Choices { get; init; } = [];

    /// <summary>Where they pick their cards, or have done so.</summary>
    public Guid? DraftTable { get; init; }

    /// <summary>Whether they are still at it.</summary>
    [JsonIgnore]
    public bool IsPicking => this is { IsActive: true, DraftTable: not null, Deck: null };

    /// <summary>Around whom their deck is built; null where there are no heroes.</summary>
    public Guid? Hero { get; init; }

    /// <summary>What the hero has learned.</summary>
    public Guid[] Upgrades { get; init; } = [];

    /// <summary>The stretches of a league's time of which they have the packs, or an upgrade.</summary>
    public Guid[] Intervals { get; init; } = [];

    /// <summary>What their wins have brought, once it is over.</summary>
    public Reward[] Prizes { get; init; } = [];

    public bool HasTakenPrizes { get; init; }

    /// <summary>What their rank has brought, once the tournament is over.</summary>
    public Reward[] RankPrizes { get; init; } = [];

    public bool HasTakenRankPrizes { get; init; }

    /// <summary>Whether it is known what their rank has brought.</summary>
    public bool IsRanked { get; init; }

    /// <summary>Whether the tournament is over for good, so that nothing follows from the run any more.</summary>
    public bool IsSettled { get; init; }

    /// <summary>Those whom they play in the live round; null before it.</summary>
    public Guid? Shard { get; init; }

    /// <summary>When they asked for the match that they play or wait for.</summary>
    public long AskedAt { get; init; }

    /// <summary>How their matches against the computer begin, as matches are written down; null as always.</summary>
    public string? Opening { get; init; }

    public int Wins => Matches.Count(static match => match is { IsWon: true, IsTiebreaker: false });

    public int Losses => Matches.Count(static match => match is { IsWon: false, IsTiebreaker: false });

    /// <summary>The won ones, which count between players who are equal otherwise.</summary>
    public int Tiebreakers => Matches.Count(static match => match is { IsWon: true, IsTiebreaker: true });
}

/// <param name="Opponent">Their account.</param>
internal sealed record TournamentMatch(Guid GameID, bool IsWon, Guid Opponent, string OpponentName, string OpponentPicture, long Start, long End)
{
    /// <summary>Whether it only decides between players who are equal otherwise.</summary>
    public bool IsTiebreaker { get; init; }

    /// <summary>Whether the player had given it up before anybody played, like all who never come.</summary>
    public bool IsMissed { get; init; }

    /// <summary>Whether there was nobody to play, which counts as a win.</summary>
    public bool IsBye => Opponent == Guid.Empty;
}

/// <param name="Product">What it looks like.</param>
internal sealed record SealedPack(Guid PackID, Guid Product, Guid[] Contents);
