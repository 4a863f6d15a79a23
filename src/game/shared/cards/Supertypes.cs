namespace vantrel.cards;

/// <summary>What sets some cards of a type apart by the rules.</summary>
[TextKey("vantrel.enums.Supertypes")]
public enum Supertypes
{
    Fast = 0,
    Unique = 1,
    Hero = 2,
}
