using System.Collections;
using vantrel.preferences;
using vrk.core.networking;

namespace vantrel.analytics;

/// <summary>Sends one report to the collector. If it doesn't arrive, the log says so, and that is all.</summary>
public sealed class SendAnalyticsData(BaseAnalyticsData data) : Command
{
    protected override IEnumerator execute()
    {
        var address = Prefs.Instance.AnalyticsURL.Get().Get();

        if (!AnalyticsManager.IsWanted || address.Length == 0)
        {
            yield break;
        }

        // It never changes, and to write the first one of its kind takes longer than a frame.
        var writing = Task.Run(() => new SubmitWWWPostingJSON(new Uri(new Uri(address), data.UrlEndPoint).AbsoluteUri, data));
        yield return writing;
        var request = writing.FinishedResult();

        foreach (var step in request)
        {
            yield return step;
        }

        if (!request.Success || string.IsNullOrEmpty(request.ResponseContent))
        {
            Log.Warning(
                $"Analytics - Could not send {data.UrlEndPoint} @ {data.Timestamp}: {(request.Success ? "NO REPLY" : request.ErrorMessage)}");
        }
    }
}
