namespace vantrel.server.cards.rules;

/// <summary>What an effect is about.</summary>
internal sealed record Target(Pick Pick, Selection Of);

internal enum Pick
{
    /// <summary>The player who plays the card chooses one.</summary>
    Choice,

    Each,
    Random,

    /// <summary>The card itself, or the unit that carries it.</summary>
    This,

    /// <summary>What the effect before it was about, or what set off the ability.</summary>
    It,
}

/// <summary>Some of the cards and players, seen from whoever plays the card.</summary>
/// <param name="Other">Not the card itself.</param>
internal sealed record Selection(
    Things Things, Side Side = Side.Both, bool Other = false, Subtype? Subtype = null, Limit? Limit = null, Zone Zone = Zone.Play);

[Flags]
internal enum Things
{
    Units = 1,
    Players = 2,
    Sites = 4,

    /// <summary>Weapons, relics and curses.</summary>
    Attachments = 8,

    Cards = 16,
}

internal enum Side
{
    Both,
    Yours,
    Enemy,
}

internal enum Zone
{
    Play,
    Hand,
    Deck,
    Void,

    /// <summary>Cards beside the deck, which others fetch.</summary>
    Market,
}

/// <summary>Only those whose number is not above, or not below, this one.</summary>
internal sealed record Limit(Measure Measure, int Number, bool OrMore);

internal enum Measure
{
    Strength,
    Cost,
}

/// <summary>A number, once or for each of some things.</summary>
internal readonly record struct Amount(int Number, Selection? ForEach = null);
