namespace vrk.engine.ui;

/// <summary>How large something wants to be in one direction. Negative numbers say nothing.</summary>
/// <param name="Min">It doesn't get less, even where there is no room.</param>
/// <param name="Preferred">It gets this where there is room.</param>
/// <param name="Flexible">Its share of the room that is left over, in relation to that of its neighbours.</param>
public readonly record struct LayoutNeed(float Min, float Preferred, float Flexible)
{
    public static LayoutNeed None => new(-1, -1, -1);

    /// <summary>Whether anything is said.</summary>
    public bool IsKnown => Min >= 0 || Preferred >= 0 || Flexible >= 0;

    /// <summary>The size where there is all the room one could want.</summary>
    public float Size => MathF.Max(MathF.Max(Min, Preferred), 0);

    /// <summary>What satisfies both.</summary>
    public LayoutNeed Or(in LayoutNeed other) =>
        new(MathF.Max(Min, other.Min), MathF.Max(Preferred, other.Preferred), MathF.Max(Flexible, other.Flexible));

    /// <summary>This one, completed with what the other says.</summary>
    public LayoutNeed Over(in LayoutNeed other) =>
        new(Min >= 0 ? Min : other.Min, Preferred >= 0 ? Preferred : other.Preferred, Flexible >= 0 ? Flexible : other.Flexible);
}
