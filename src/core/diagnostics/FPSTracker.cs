namespace vrk.core.diagnostics;

/// <summary>Counts the frames of each second.</summary>
public sealed class FPSTracker : Component
{
    private float elapsed;
    private int frameCount;

    public int CurrentFps { get; private set; }

    public int MinFps { get; private set; }

    public int MaxFps { get; private set; }

    /// <summary>Starts afresh with what the last frame alone says.</summary>
    public void Reset()
    {
        elapsed = frameCount = 0;
        CurrentFps = MinFps = MaxFps = Time.UnscaledDelta > 0 ? (int)MathF.Round(1 / Time.UnscaledDelta) : 0;
    }

    /// <summary>The nearest one above the component, or else the first in the scene; null if there is none.</summary>
    internal static FPSTracker? FindFor(Component display)
    {
        var above = display.Object.GetComponentInParents<FPSTracker>();
        return above.Exists() ? above : GameObjectUtil.GetMonoInterfacesInScene<FPSTracker>().FirstOrDefault();
    }

    protected override void OnEnabled() => Reset();

    protected override void OnFrame()
    {
        frameCount++;
        elapsed += Time.UnscaledDelta;

        if (elapsed >= 1)
        {
            CurrentFps = (int)MathF.Round(frameCount / elapsed);
            MinFps = Math.Min(MinFps, CurrentFps);
            MaxFps = Math.Max(MaxFps, CurrentFps);
            elapsed = frameCount = 0;
        }
    }
}
