using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;

namespace vantrel.server.matches.live;

/// <summary>The time between two games of a match. Players exchange cards of their decks for others of their sideboards.</summary>
/// <param name="sides">What they have played with.</param>
/// <param name="loser">Who chooses who begins; none if nobody has won.</param>
/// <param name="endsAt">Whoever isn't ready then plays with what they have.</param>
internal sealed class Sidedecking(PlayerSetup[] sides, int? loser, DateTimeOffset endsAt)
{
    private readonly bool[] isReady = new bool[2];

    /// <summary>Whose last deck was refused. They aren't ready before they have another one.</summary>
    private readonly bool[] isRefused = new bool[2];

    public DateTimeOffset EndsAt => endsAt;

    public int? Loser { get; } = loser;

    /// <summary>Who has the first turn of the next game; none for chance.</summary>
    public int? First { get; private set; } = loser;

    /// <summary>With which they play on.</summary>
    public PlayerSetup SideOf(int seat) => sides[seat];

    public bool IsReady(int seat) => isReady[seat];

    public bool IsOver(DateTimeOffset now) => now >= endsAt || (isReady[0] && isReady[1]);

    /// <returns>Whether that is news for the players.</returns>
    public bool SetReady(int seat, bool ready)
    {
        var isNews = isReady[seat] != (ready && !isRefused[seat]);
        isReady[seat] ^= isNews;
        return isNews;
    }

    public void ChooseOrder(int seat, bool first)
    {
        if (seat == Loser)
        {
            First = first ? seat : 1 - seat;
        }
    }

    /// <summary>Takes another deck over, if it has the same cards as before and nothing is wrong with it that wasn't then.</summary>
    /// <returns>What is wrong with it; null if its cards are others.</returns>
    public DeckValidationResult? Change(int seat, SerializableDeck deck, DeckFormat format, Account account, Edition cards)
    {
        var known = DeckOf(seat);
        isRefused[seat] = true;

        if (!deck.IsWhole || !cardsOf(deck).Order().SequenceEqual(cardsOf(known).Order()))
        {
            return null;
        }

        var before = DeckRules.Check(known, format.OfAnybody(), account, cards).Results.Select(fault => fault.FailureType).ToArray();
        var result = DeckRules.Check(deck, format.OfAnybody(), account, cards);

        // A deck that was drafted may be smaller than others. It doesn't get smaller still.
        var shrinks = mainOf(deck).Length < mainOf(known).Length;
        DeckValidationDetail[] faults = [.. result.Results.Where(fault => !before.Contains(fault.FailureType) || (shrinks && fault.FailureType == "MinSize"))];

        if (faults.Length == 0)
        {
            isRefused[seat] = false;
            sides[seat] = sides[seat] with { Deck = pile("GeneralPile"), Market = pile("ConjurePile"), Sideboard = pile("SideboardPile") };
        }

        return result with { Valid = faults.Length == 0, Results = faults };

        IReadOnlyList<Printed> pile(string name) => [.. deck.Piles.GetValueOrDefault(name, []).Select(card => Printings.Of(cards.Set).Find(card)!)];
    }

    public SerializableDeck DeckOf(int seat) => DeckOf(sides[seat]);

    public static SerializableDeck DeckOf(PlayerSetup side) => new(Guid.Empty, "", [], new()
    {
        ["GeneralPile"] = idsOf(side.Deck), ["ConjurePile"] = idsOf(side.Market), ["SideboardPile"] = idsOf(side.Sideboard),
    });

    private static Guid[] mainOf(SerializableDeck deck) => deck.Piles.GetValueOrDefault("GeneralPile", []);

    private static Guid[] idsOf(IReadOnlyList<Printed> cards) => [.. cards.Select(card => card.Archetype.ID)];

    private static IEnumerable<Guid> cardsOf(SerializableDeck deck) =>
        new[] { "GeneralPile", "ConjurePile", "SideboardPile" }.SelectMany(pile => deck.Piles.GetValueOrDefault(pile, []));
}
