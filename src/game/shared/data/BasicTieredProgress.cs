namespace vantrel.data;

/// <summary>Progress within the tier that a growing value has reached, such as points on the way to the next rank.</summary>
/// <param name="currentValue">The whole value.</param>
/// <param name="tierThresholds">Where the tiers begin, in ascending order.</param>
/// <param name="incrementOnPrevious">Whether a value exactly on a threshold has reached that tier.</param>
/// <param name="previousValue">The whole value before it grew.</param>
public sealed class BasicTieredProgress(
    float currentValue, IReadOnlyList<float> tierThresholds, bool incrementOnPrevious, float previousValue) : ProgressLookup
{
    private float currentValue = currentValue;

    /// <summary>The value before it grew, counted from where the present tier begins. It can be negative.</summary>
    public float Previous => previousValue - PreviousTier;

    /// <summary>Where the present tier begins.</summary>
    public float PreviousTier
    {
        get
        {
            var tier = 0f;

            foreach (var threshold in tierThresholds)
            {
                if (incrementOnPrevious ? threshold <= currentValue : threshold < currentValue)
                {
                    tier = threshold;
                }
            }

            return tier;
        }
    }

    /// <summary>Where the next tier begins, or the last one if there is no next.</summary>
    public float NextTier
    {
        get
        {
            var tier = 0f;

            foreach (var threshold in tierThresholds)
            {
                tier = threshold;

                if (threshold > currentValue)
                {
                    break;
                }
            }

            return tier;
        }
    }

    public void Set(float current)
    {
        currentValue = current;
        markDirty();
    }

    protected override float current() => currentValue - PreviousTier;

    protected override float max() => NextTier - PreviousTier;
}
