namespace vantrel.cards;

/// <summary>How rare a card is.</summary>
[TextKey("vantrel.enums.Rarities")]
public enum Rarities
{
    Special = 0,
    Weekly = 1,
    Common = 2,
    Uncommon = 3,
    Rare = 4,
    Legendary = 5,
    Invalid = 6,
}
