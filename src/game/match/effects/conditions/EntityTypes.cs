namespace vantrel.match.effects.conditions;

/// <summary>What something of a match is, or the place in which it lies.</summary>
[Flags]
public enum EntityTypes
{
    None = 0,
    Card = 1,
    Deck = 2,
    Discard = 4,
    Field = 8,
    Hand = 16,
    ManaPile = 32,
    Player = 64,
    Playmat = 128,

    /// <summary>A card that is attached to another one or to a player.</summary>
    Attachment = 256,
    Market = 512,
}
