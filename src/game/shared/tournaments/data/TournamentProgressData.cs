using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.data;

/// <summary>How a run of the player stands.</summary>
public sealed class TournamentProgressData : VersionedDataComponent
{
    /// <param name="player">The run; null if there is none.</param>
    /// <param name="round">The round whose matches are counted apart; null for none.</param>
    public TournamentProgressData(TournamentV2Player? player, TournamentV2RoundData? round)
    {
        if (player is null)
        {
            return;
        }

        (IsParticipating, EntryID, RoundsCompleted) = (true, player.PlayerID, player.RoundsCompleted);
        (TotalWins, TotalLosses, TotalByes, TotalTiebreakers) = (player.Wins, player.Losses, player.Byes, player.Tiebreakers);
        Decks = player.Decks is { } decks ? Array.FindAll(decks, static deck => !HeroLeagueUtils.IsHeroOnlyDeck(deck)) : null;

        if (round is null)
        {
            return;
        }

        var own = AccountProvider.Find().Account.AccountID;
        (CurrentRoundWins, CurrentRoundLosses, CurrentRoundByes, CurrentRoundTiebreakers) = (0, 0, 0, 0);

        foreach (var match in player.Matches)
        {
            if (match.StartTime < round.Start || match.StartTime >= round.End || match.Winner is not { } winner)
            {
                continue;
            }

            switch (match.Tiebreaker, winner.Equals(own))
            {
                case (true, true): CurrentRoundTiebreakers++; break;
                case (false, true) when match.Players.Length == 1: CurrentRoundByes++; break;
                case (false, true): CurrentRoundWins++; break;
                case (false, false): CurrentRoundLosses++; break;
            }
        }
    }

    public bool IsParticipating { get; }

    public TournamentEntryID? EntryID { get; }

    /// <summary>-1 if nobody knows, like all that follow.</summary>
    public int TotalWins { get; } = -1;

    public int TotalLosses { get; } = -1;

    public int TotalByes { get; } = -1;

    public int TotalTiebreakers { get; } = -1;

    public int CurrentRoundWins { get; } = -1;

    public int CurrentRoundLosses { get; } = -1;

    public int CurrentRoundByes { get; } = -1;

    public int CurrentRoundTiebreakers { get; } = -1;

    /// <summary>The wins of the round as players count them: whoever has nobody to play has won.</summary>
    public int RoundWins => CurrentRoundWins + Math.Max(0, CurrentRoundByes);

    public int RoundsCompleted { get; }

    /// <summary>Those that can be played; null if the server named none.</summary>
    public IReadOnlyList<SerializableDeck>? Decks { get; }

    public SerializableDeck? Deck => Decks is [var first, ..] ? first : null;

    public override string ToString() =>
        $"TournamentProgressData: Participating: {IsParticipating}\n  Total: Wins {TotalWins}, Losses {TotalLosses}, Tiebreakers: {TotalTiebreakers}\n  Round: Wins {CurrentRoundWins}, Losses {CurrentRoundLosses}, Tiebreakers {CurrentRoundTiebreakers}";
}
