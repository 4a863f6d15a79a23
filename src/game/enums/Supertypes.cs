namespace vantrel.enums;

/// <summary>What sets some cards of a type apart by the rules.</summary>
public enum Supertypes
{
    Fast = 0,
    Unique = 1,
    Hero = 2,
}
