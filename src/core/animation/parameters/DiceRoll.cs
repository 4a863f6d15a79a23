namespace vrk.core.animation.parameters;

/// <summary>Gives a number another value by chance from time to time, so that not everybody does the same.</summary>
public sealed class DiceRoll() : ParameterSetter("Random")
{
    /// <summary>In seconds; 0 for each frame.</summary>
    [Authored]
    private float interval;

    /// <summary>The highest value.</summary>
    [Authored]
    private float multiplier = 1;

    private double next;

    protected override void OnFrame()
    {
        if (Time.Now >= next)
        {
            next = Time.Now + interval;
            set(Random.Shared.NextSingle() * multiplier);
        }
    }
}
