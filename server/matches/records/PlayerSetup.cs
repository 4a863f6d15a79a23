using System.Globalization;
using vantrel.server.cards;
using vantrel.server.decks;
using vantrel.server.matches.state;

namespace vantrel.server.matches.records;

/// <summary>
/// What a player has at the beginning: a deck, or for a match that begins in the middle also cards elsewhere. Written, it is a word
/// such as "4x1.7,30x1.1" or "10x1.1;draws=1.7,1.8;health=3;hand=1.11;power=5x1.1;play=1.7+1.13,1.10;void=1.9;market=1.4;hero=1.18,7.1", where "+" adds
/// attachments and "1.7p" is the premium printing.
/// </summary>
internal sealed record PlayerSetup(IReadOnlyList<Printed> Deck)
{
    private const char premium = 'p';

    /// <summary>What the player draws first, in this order, before the cards of the deck.</summary>
    public IReadOnlyList<Printed> Draws { get; init; } = [];

    public int Health { get; init; } = Player.FirstHealth;

    public IReadOnlyList<Printed> Hand { get; init; } = [];

    /// <summary>Power cards that have been played.</summary>
    public IReadOnlyList<Printed> Power { get; init; } = [];

    /// <summary>Each with what it carries. Relics stand alone.</summary>
    public IReadOnlyList<IReadOnlyList<Printed>> InPlay { get; init; } = [];

    public IReadOnlyList<Printed> Void { get; init; } = [];

    /// <summary>What cards of the deck can fetch.</summary>
    public IReadOnlyList<Printed> Market { get; init; } = [];

    /// <summary>What the player can take into the deck before the next game of the same match.</summary>
    public IReadOnlyList<Printed> Sideboard { get; init; } = [];

    /// <summary>
    /// Around whom the deck is built, followed by what they carry whenever they come into play. The player draws them first. None in most matches.
    /// </summary>
    public IReadOnlyList<Printed> Hero { get; init; } = [];

    /// <summary>Whether the match is to begin in the middle, without first hands.</summary>
    public bool IsMidway => Health != Player.FirstHealth || Draws.Count + Hand.Count + Power.Count + InPlay.Count + Void.Count > 0;

    public static PlayerSetup Of(ThemeDeck deck, CardSet cards) =>
        new([.. deck.Cards.SelectMany(pile => Enumerable.Repeat(Printings.Of(cards)[pile.Card.Number], pile.Count))]);

    /// <summary>A deck that a player has built, with the market beside it.</summary>
    public static PlayerSetup Of(SerializableDeck deck, CardSet cards)
    {
        return new(pile(DeckPiles.General)) { Market = pile(DeckPiles.Market) };

        Printed[] pile(string name) => [.. deck.Piles.GetValueOrDefault(name, []).Select(Printings.Of(cards).Find).OfType<Printed>()];
    }

    /// <param name="text">A deck can also be named like a theme deck, with "-" for spaces.</param>
    /// <param name="cards">All that there are.</param>
    /// <param name="standIn">Takes the place of cards that there are no more. Without it they are refused.</param>
    public static PlayerSetup Parse(string text, CardSet cards, Printed? standIn = null)
    {
        var known = Printings.Of(cards);
        var parts = text.Split(';');
        var theme = cards.Decks.FirstOrDefault(deck => deck.Name.Replace(' ', '-').Equals(parts[0], StringComparison.OrdinalIgnoreCase));
        var side = theme is null ? new PlayerSetup(pile(parts[0])) : Of(theme, cards);

        foreach (var part in parts.Skip(1))
        {
            var (name, value) = part.Split('=') is [var before, var after] ? (before, after) : (part, "");
            side = name switch
            {
                "draws" => side with { Draws = pile(value) },
                "health" => side with { Health = number(value) },
                "hand" => side with { Hand = pile(value) },
                "power" => side with { Power = pile(value) },
                "play" => side with { InPlay = [.. value.Split(',').Select(group => group.Split('+').Select(card).ToArray())] },
                "market" => side with { Market = pile(value) },
                "sideboard" => side with { Sideboard = pile(value) },
                "hero" => side with { Hero = pile(value) },
                "void" => side with { Void = pile(value) },
                _ => throw new ArgumentException($"\"{part}\" says nothing about a player's side."),
            };
        }

        return side;

        Printed[] pile(string text) =>
        [
            .. text.Split(',', StringSplitOptions.RemoveEmptyEntries).SelectMany(copies => copies.Split('x') is [var count, var name]
                ? Enumerable.Repeat(card(name), number(count))
                : [card(copies)]),
        ];

        Printed card(string text) => text.TrimEnd(premium).Split('.') is not [var set, var one]
            ? throw new ArgumentException($"\"{text}\" is neither a theme deck nor a card's number, like \"1.43\".")
            : cards.Find(new CardNumber(number(set), number(one))) is { } found ? known[found.Number, text.EndsWith(premium)]
            : standIn ?? throw new ArgumentException($"There is no card {text}.");

        static int number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var parsed)
            ? parsed
            : throw new ArgumentException($"\"{text}\" is no number.");
    }

    public override string ToString() => string.Concat(
        written(Deck),
        part("draws", written(Draws)),
        Health == Player.FirstHealth ? "" : FormattableString.Invariant($";health={Health}"),
        part("hand", written(Hand)),
        part("power", written(Power)),
        part("play", string.Join(',', InPlay.Select(group => string.Join('+', group.Select(written))))),
        part("void", written(Void)),
        part("market", written(Market)),
        part("sideboard", written(Sideboard)),
        part("hero", written(Hero)));

    private static string part(string name, string cards) => cards == "" ? "" : $";{name}={cards}";

    private static string written(Printed card) => card.IsPremium ? $"{card.Card.Number}{premium}" : $"{card.Card.Number}";

    /// <summary>In their order, which makes a difference.</summary>
    private static string written(IReadOnlyList<Printed> pile)
    {
        var words = new List<string>();

        for (var i = 0; i < pile.Count;)
        {
            var copies = pile.Skip(i).TakeWhile(card => card == pile[i]).Count();
            words.Add(copies == 1 ? written(pile[i]) : FormattableString.Invariant($"{copies}x{written(pile[i])}"));
            i += copies;
        }

        return string.Join(',', words);
    }
}
