/*
 * Describes the set of colours by its ends, its size and its members; whoever changes one of these
 * has to change the others too.
 */
using System.Collections.Frozen;

namespace vantrel.cards;

/// <summary>The five colours that cards are made of.</summary>
public static class ColorConstants
{
    public const Colors FirstColor = Colors.Fire;
    public const Colors LastColor = Colors.Shadow;
    public const int NumColors = 5;

    public static readonly FrozenSet<Colors> PrimaryColors =
        FrozenSet.Create(Colors.Fire, Colors.Time, Colors.Justice, Colors.Primal, Colors.Shadow);
}
