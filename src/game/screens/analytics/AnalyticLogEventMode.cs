using vantrel.data;

namespace vantrel.analytics;

/// <summary>Reports which way to play the player looks at.</summary>
public sealed class AnalyticLogEventMode : Subscriber<GameModeData>
{
    protected override void modelChanged()
    {
        if (Model is not null)
        {
            AnalyticsManager.LogSceneChangeMessage($"EventScene:{Model.Mode}");
        }
    }
}
