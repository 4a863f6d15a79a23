namespace vantrel.cards;

/// <summary>The five colours that cards are made of.</summary>
public static class ColorConstants
{
    public const Colors FirstColor = Colors.Fire;
    public const Colors LastColor = Colors.Shadow;
    public const int NumColors = 5;

    /// <summary>In the order in which all that concerns every colour is shown.</summary>
    public static readonly IReadOnlyList<Colors> PrimaryColors = [Colors.Fire, Colors.Time, Colors.Justice, Colors.Primal, Colors.Shadow];
}
