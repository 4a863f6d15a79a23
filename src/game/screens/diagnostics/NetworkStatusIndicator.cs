using vrk.core.networking;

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

    private NetworkStatusProvider? networkStatusProvider;

    protected override void OnStarted() => Finder.TryFind(out networkStatusProvider);

    protected override void OnFrame()
    {
        var health = networkStatusProvider.Exists() && networkStatusProvider.Initialized ? networkStatusProvider.Health : NetworkHealth.Good;
        warning.SetActive(health == NetworkHealth.Warning);
        error.SetActive(health == NetworkHealth.Error);
    }
}
