namespace vrk.core.networking;

/// <summary>Random delays between retries, whose range doubles each time up to a ceiling.</summary>
public sealed class ExponentialBackoff
{
    private readonly float slotTime;
    private readonly int ceiling;
    private int retry;

    /// <param name="slotTime">Every delay is a multiple of this, in the same unit.</param>
    /// <param name="exponentCeiling">After this many delays the range grows no more.</param>
    public ExponentialBackoff(float slotTime, int exponentCeiling)
    {
        if (!(slotTime > 0))
        {
            throw new ArgumentOutOfRangeException(nameof(slotTime), "Must be greater than zero.");
        }

        if (exponentCeiling <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(exponentCeiling), "Must be greater than zero.");
        }

        this.slotTime = slotTime;
        ceiling = exponentCeiling;
    }

    /// <summary>At first 0 or 1 slot, then 0 to 3, then 0 to 7.</summary>
    public float GetDelay()
    {
        retry = Math.Min(retry + 1, ceiling);
        return slotTime * (float)Math.Floor(Random.Shared.NextDouble() * Math.Pow(2, retry));
    }
}
