using vantrel.match.views;

namespace vantrel.match.effects.conditions;

/// <summary>Several of the ways in which cards are shown. There is none for those of which only the name counts.</summary>
[Flags]
public enum EffectedModes
{
    None = 0,
    Detailed = 1 << DisplayMode.Detailed,
    Simple = 1 << DisplayMode.Simple,
    Advanced = 1 << DisplayMode.Advanced,
}
