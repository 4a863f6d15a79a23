namespace vantrel.cards;

/// <summary>The kinds of cards that players tell apart.</summary>
[TextKey("vantrel.enums.VisualCardTypes")]
public enum VisualCardTypes
{
    Power = 0,
    Unit = 1,
    Spell = 2,

    /// <summary>Relics, weapons and curses.</summary>
    Attachment = 3,
    Invalid = 5,

    /// <summary>Sites.</summary>
    CardTypeA = 6,
    Upgrade = 7,
}
