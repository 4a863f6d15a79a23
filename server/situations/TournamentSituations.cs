using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;

namespace vantrel.server.situations;

/// <summary>Is in a tournament.</summary>
/// <param name="tournament">Its name.</param>
/// <param name="opening">How their matches begin; none as always.</param>
internal abstract class TournamentSituation(string tournament, int wins = 0, int losses = 0, string? opening = null) : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        tournaments.PreparedRuns.Prepare(account, tournament, wins, losses, opening);
    }
}

/// <summary>Two wins away from the best prize, and one loss from the end. Their matches are nearly won.</summary>
internal sealed class WeekendLeague() : TournamentSituation("weekend-league", wins: 5, losses: 2, MatchSituation.OneAttackFromWinning);

/// <summary>Has entered, and has yet to choose their packs.</summary>
internal sealed class SealedSkies() : TournamentSituation("sealed-skies");

/// <summary>Has a seat in a cup of their own, which begins in a moment. Their matches are nearly won, and the others need only seconds for theirs.</summary>
internal sealed class LanternCup() : TournamentSituation("lantern-cup", opening: MatchSituation.OneAttackFromWinning);

/// <summary>The same where everybody plays to the end.</summary>
internal sealed class FerryRounds() : TournamentSituation("ferry-rounds", opening: MatchSituation.OneAttackFromWinning);

/// <summary>Has won all matches of the day, and the best eight are about to meet.</summary>
internal sealed class CrownOfLanterns() : TournamentSituation("crown-of-lanterns", wins: 5, opening: MatchSituation.OneAttackFromWinning);

/// <summary>Is in a league, and has yet to open its first packs.</summary>
internal sealed class HarvestLeague() : TournamentSituation("harvest-league");

/// <summary>Has yet to pick the cards of their deck.</summary>
internal sealed class QuietMarket() : TournamentSituation("quiet-market");

/// <summary>Has a seat at a table of their own, where picking begins in a moment. Their matches are nearly won.</summary>
internal sealed class NightMarket() : TournamentSituation("night-market", opening: MatchSituation.OneAttackFromWinning);

/// <summary>Has a deck that heroes of two colours can bring to the Long Table.</summary>
internal sealed class LongTable : Situation
{
    private const int deckSize = 75;

    private static readonly Color[] colors = [Color.Time, Color.Justice];

    public override void Prepare(Account account) => new ReturningPlayer().Prepare(account);

    /// <summary>One of each card.</summary>
    public override IEnumerable<SerializableDeck> DecksOf(Edition cards)
    {
        var owned = Ownership.StartersOf(cards.Set);
        Card[] power =
        [
            .. cards.Set.Cards.Where(static card => card is { Kind: CardKind.Power, Rarity: Rarity.Basic, Influence: [var color] } && colors.Contains(color))
        ];
        Guid[] others =
        [
            .. cards.Set.Cards
                .Where(card => card.Kind is not (CardKind.Power or CardKind.Hero) && owned.ContainsKey(card.ID) && !card.Colors.Except(colors).Any())
                .Select(static card => card.ID)
                .Take(deckSize * 2 / 3),
        ];
        yield return new SerializableDeck(
            StableID.Of("deck for the long table"),
            "Guest List",
            [],
            new() { [DeckPiles.General] = [.. others, .. Enumerable.Range(0, deckSize - others.Length).Select(i => power[i % power.Length].ID)] });
    }
}
