using System.Globalization;

namespace vantrel.data;

/// <summary>Gives a data object its progress towards a goal, wherever that comes from.</summary>
public abstract class ProgressLookup : VersionedDataComponent
{
    public float Current => current();

    public float Max => max();

    /// <summary>1 when the goal is reached. Infinite where there is no goal.</summary>
    public float Progress => Current / Max;

    /// <summary>From 0 to 1, for bars. Beyond the last tier there is no goal, and everything is done.</summary>
    public float PartDone => Max > 0 ? Math.Clamp(Progress, 0, 1) : Current > 0 ? 1 : 0;

    /// <summary>Whether there is a goal, and it is reached.</summary>
    public bool IsDone => Max > 0 && Current >= Max;

    public virtual float GetPercent() => Progress;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{GetType().Name} Progress - {current()}/{max()}");

    protected abstract float current();

    protected abstract float max();
}
