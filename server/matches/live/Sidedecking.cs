using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.matches.messages;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;

namespace vantrel.server.matches.live;

/// <summary>The time between two games of a match. Players exchange cards of their decks for others of their sideboards.</summary>
/// <param name="game">As its players know it.</param>
/// <param name="seats">None where nobody has to be told, since the computer plays.</param>
/// <param name="sides">What they have played with.</param>
/// <param name="loser">Who chooses who begins; none if nobody has won.</param>
/// <param name="deadline">Whoever isn't ready then plays with what they have.</param>
internal sealed class Sidedecking(Game game, IReadOnlyList<Seat?> seats, PlayerSetup[] sides, int? loser, Deadline deadline)
{
    private readonly bool[] isReady = new bool[2];

    /// <summary>Whose last deck was refused. They aren't ready before they have another one.</summary>
    private readonly bool[] isRefused = new bool[2];

    public Deadline Deadline => deadline;

    public int? Loser { get; } = loser;

    /// <summary>Who has the first turn of the next game; none for chance.</summary>
    public int? First { get; private set; } = loser;

    /// <summary>With which they play on.</summary>
    public PlayerSetup SideOf(int seat) => sides[seat];

    public bool IsOver => (isReady[0] && isReady[1]) || deadline.HasPassed();

    /// <summary>Asks the players for their decks. The computer is content with its own.</summary>
    public void Begin(DateTimeOffset now)
    {
        foreach (var player in seats.OfType<Seat>())
        {
            Ask(player, now);
        }

        for (var seat = 0; seat < seats.Count; seat++)
        {
            if (!game.Players[seat].IsPerson)
            {
                SetReady(seat, ready: true);
            }
        }
    }

    /// <summary>A player's screen begins anew with it: they aren't ready yet, and have the first turn if that is theirs to say.</summary>
    public void Ask(Seat player, DateTimeOffset now)
    {
        SetReady(player.Number, ready: false);
        ChooseOrder(player.Number, first: true);
        player.Telling.Say(new VantrelSideboardSelectionRequired(DeckOf(player.Number), Loser == player.Number, Required: false, now.ToUnixTimeMilliseconds())
        {
            Counter = ++player.Offers, StartingTimestamp = now.ToUnixTimeMilliseconds(), OfferLength = (long)(deadline.EndsAt - now).TotalMilliseconds,
        });

        // Clients remember who was ready before the last game.
        for (var seat = 0; seat < seats.Count; seat++)
        {
            player.Telling.Say(readinessOf(seat));
        }
    }

    /// <summary>A player wants to go on, or not yet.</summary>
    public void SetReady(int seat, bool ready)
    {
        if (isReady[seat] == (ready && !isRefused[seat]))
        {
            return;
        }

        isReady[seat] ^= true;

        foreach (var telling in seats.OfType<Seat>().SelectMany(static player => player.AllTellings))
        {
            telling.Say(readinessOf(seat));
        }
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

        if (!deck.IsWhole || !deck.IsOfSize || !cardsOf(deck).Order().SequenceEqual(cardsOf(known).Order()))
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
            sides[seat] = sides[seat] with { Deck = pile(DeckPiles.General), Market = pile(DeckPiles.Market), Sideboard = pile(DeckPiles.Sideboard) };
        }

        return result with { Valid = faults.Length == 0, Results = faults };

        IReadOnlyList<Printed> pile(string name) => [.. deck.Piles.GetValueOrDefault(name, []).Select(card => Printings.Of(cards.Set).Find(card)!)];
    }

    public SerializableDeck DeckOf(int seat) => DeckOf(sides[seat]);

    public static SerializableDeck DeckOf(PlayerSetup side) => new(Guid.Empty, "", [], new()
    {
        [DeckPiles.General] = idsOf(side.Deck), [DeckPiles.Market] = idsOf(side.Market), [DeckPiles.Sideboard] = idsOf(side.Sideboard),
    });

    private SidedeckingPlayerReadyState readinessOf(int seat) => new(game.Players[seat].AccountID, isReady[seat]);

    private static Guid[] mainOf(SerializableDeck deck) => deck.Piles.GetValueOrDefault(DeckPiles.General, []);

    private static Guid[] idsOf(IReadOnlyList<Printed> cards) => [.. cards.Select(card => card.Archetype.ID)];

    private static IEnumerable<Guid> cardsOf(SerializableDeck deck) =>
        new[] { DeckPiles.General, DeckPiles.Market, DeckPiles.Sideboard }.SelectMany(pile => deck.Piles.GetValueOrDefault(pile, []));
}
