using vrk.core.networking;
using vrk.engine.ui;

namespace vantrel.diagnostics;

/// <summary>Shows when the server takes long to answer, so that nobody blames the game for it.</summary>
public sealed class NetworkStatusIndicator : Component
{
    /// <summary>It is slow.</summary>
    [Authored]
    private SceneObject warning = null!;

    /// <summary>It is so slow that the line may break.</summary>
    [Authored]
    private SceneObject error = null!;

    /// <summary>What it takes in a row of things while there is something to show.</summary>
    [Authored]
    private LayoutItem room = null!;

    /// <summary>One late answer is no news. In seconds.</summary>
    private const double patience = 2;

    private NetworkStatusProvider? networkStatusProvider;
    private NetworkHealth shown;
    private double steadySince;

    protected override void OnStarted() => Finder.TryFind(out networkStatusProvider);

    protected override void OnFrame()
    {
        var health = networkStatusProvider.Exists() && networkStatusProvider.Initialized ? networkStatusProvider.Health : NetworkHealth.Good;

        if (health == shown)
        {
            steadySince = Time.Unscaled;
        }
        else if (Time.Unscaled > steadySince + patience)
        {
            shown = health;
            warning.SetActive(health == NetworkHealth.Warning);
            error.SetActive(health == NetworkHealth.Error);
            room.Ignore = health is NetworkHealth.Good or NetworkHealth.Disconnected;
        }
    }
}
