namespace vantrel.match.sequences.fights;

/// <summary>One way to fly at an opponent.</summary>
public sealed class FightAnimation
{
    /// <summary>In seconds.</summary>
    [Authored]
    public float There { get; set; } = 0.25f;

    /// <summary>In seconds.</summary>
    [Authored]
    public float Back { get; set; } = 0.3f;

    /// <summary>How much of the way there is for drawing back, from 0 to 1.</summary>
    [Authored]
    public float Pickup { get; set; } = 0.4f;

    /// <summary>How far fighters draw back, as a part of the way to their opponent.</summary>
    [Authored]
    public float Draw { get; set; } = 0.12f;

    /// <summary>How high they rise on their way, in units of the world.</summary>
    [Authored]
    public float Height { get; set; } = 0.9f;

    /// <summary>How far from their way they swerve, for each unit by which the opponent stands to one side.</summary>
    [Authored]
    public float Swerve { get; set; } = 0.12f;

    /// <summary>What they draw behind them; null for nothing.</summary>
    [Authored]
    public SceneObject? Trail { get; set; }

    /// <summary>Where they are after a part of their time, from 0 at their place to 1 at the opponent.</summary>
    public float PlaceAfter(float time)
    {
        if (time < Pickup)
        {
            return -Draw * MathF.Sin(MathF.PI / 2 * time / Pickup);
        }

        var flown = (time - Pickup) / (1 - Pickup);
        return -Draw + ((1 + Draw) * flown * flown);
    }
}
