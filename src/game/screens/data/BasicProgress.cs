/*
 * Keeps progress as two plain numbers, stored together before the one markDirty call, so that a
 * change of both is marked once, without clamping either.
 */
namespace vantrel.data;

public sealed class BasicProgress(float currentValue, float maxValue) : ProgressLookup
{
    private float currentValue = currentValue;
    private float maxValue = maxValue;

    public void Set(float current) => Set(current, maxValue);

    public void Set(float current, float max)
    {
        (currentValue, maxValue) = (current, max);
        markDirty();
    }

    protected override float current() => currentValue;

    protected override float max() => maxValue;
}
