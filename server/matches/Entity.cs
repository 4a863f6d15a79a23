namespace vantrel.server.matches;

/// <summary>
/// A player or a card of one match. A card stays the same as long as somebody could follow it with their eyes: one that goes back
/// into a deck, or is turned into something else, is another afterwards.
/// </summary>
internal readonly record struct Entity(int Number)
{
    /// <summary>The number of the first card; the players come before.</summary>
    public const int FirstCard = 3;

    public static Entity None => default;

    public bool IsPlayer => Number is 1 or 2;

    /// <summary>Of a player: 0 or 1.</summary>
    public int Seat => Number - 1;

    public static Entity Player(int seat) => new(seat + 1);

    public override string ToString() => FormattableString.Invariant($"{Number}");
}
