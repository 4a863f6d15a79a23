namespace vantrel.cards;

/// <summary>What a card is by the rules. <see cref="CardTypeA"/> is a site.</summary>
[TextKey("vantrel.enums.CardTypes")]
public enum CardTypes
{
    Power = 0,
    Unit = 1,
    Spell = 2,
    Item = 3,
    Avatar = 4,
    DeckImage = 5,
    Invalid = 6,
    Emote = 7,
    CardTypeA = 8,
    Upgrade = 9,
    AvatarAbility = 10,
}
