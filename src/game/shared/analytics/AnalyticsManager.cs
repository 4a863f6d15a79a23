using vrk.core.services;

namespace vantrel.analytics;

/// <summary>The one door to the analytics collector. Whatever happens behind it, the game goes on.</summary>
public class AnalyticsManager : Component
{
    public static void LogAnalyticsMessage(BaseAnalyticsData message) => Finder.FindOrThrow<AnalyticsManager>().send(message);

    /// <summary>No collector is connected yet.</summary>
    protected virtual void send(BaseAnalyticsData message)
    {
    }
}
