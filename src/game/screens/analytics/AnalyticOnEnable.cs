using System.Collections;

namespace vantrel.analytics;

/// <summary>Reports that the player looks at something that counts as a screen of its own.</summary>
public sealed class AnalyticOnEnable : Component
{
    [Authored]
    private string sceneName = "";

    protected override void OnEnabled() => StartTask(report());

    private IEnumerator report()
    {
        yield return null;

        if (sceneName.Length > 0)
        {
            AnalyticsManager.LogSceneChangeMessage(sceneName);
        }
    }
}

/// <summary>Reports the same when a button or an animation says so.</summary>
public sealed class AnalyticEvents : Component
{
    public void LogScene(string sceneName) => AnalyticsManager.LogSceneChangeMessage(sceneName);
}
