namespace vantrel.cards;

/// <summary>The colours of cards and influence.</summary>
[TextKey("vantrel.enums.Colors")]
public enum Colors
{
    Fire = 0,
    Time = 1,
    Justice = 2,
    Primal = 3,
    Shadow = 4,
    MultiRune = 5,
    Colorless = 6,
}
