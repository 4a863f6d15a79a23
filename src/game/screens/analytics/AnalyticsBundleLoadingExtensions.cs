using System.Collections;

namespace vantrel.analytics;

public static class AnalyticsBundleLoadingExtensions
{
    /// <summary>Runs a download, and reports when it begins and how it ends.</summary>
    /// <param name="command">The download.</param>
    /// <param name="context">Which one it is, for those who read the reports.</param>
    public static IEnumerator WithBundleLoadingAnalytics(this IFailable command, string context)
    {
        AnalyticsManager.LogAnalyticsMessage(new AnalyticsBundleLoading("started", context, 0));

        foreach (var step in command)
        {
            yield return step;
        }

        var status = command.Status;
        AnalyticsManager.LogAnalyticsMessage(new AnalyticsBundleLoading(status.Succeeded ? "succeeded" : "failed", context, status.Code));
    }
}
