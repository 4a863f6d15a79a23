using System.Globalization;

namespace vantrel.match.state;

/// <summary>How much time the players have between two games of a match.</summary>
public sealed class SidedeckTimerData : DataComponent
{
    private double endTime;

    private double remainingSeconds => endTime - Time.Unscaled;

    /// <summary>The time begins now.</summary>
    /// <param name="startTimeStamp">When it began on the server, in milliseconds.</param>
    /// <param name="endTimeStamp">When it will be over there.</param>
    public void Set(long startTimeStamp, long endTimeStamp)
    {
        var seconds = (endTimeStamp - startTimeStamp) / 1000.0;
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"Selection timer data set, {seconds} second(s) remaining to make selection."));
        endTime = Time.Unscaled + seconds;
    }

    /// <summary>How far the last seconds have run out, from 0 to 1.</summary>
    public float PercentOfWarning(float warnSeconds) => (float)Math.Clamp(1 - (remainingSeconds / warnSeconds), 0, 1);
}
