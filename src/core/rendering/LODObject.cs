using vrk.engine.content;

namespace vrk.core.rendering;

/// <summary>
/// Shows another template for each graphics quality, the lowest first, and follows the player's choice. What its object holds in the file
/// is only there to look at.
/// </summary>
public sealed class LODObject : Component
{
    /// <summary>The last one also counts for all qualities above it. None shows nothing.</summary>
    [Authored]
    private SceneObject?[] prefabs = [];

    private SceneObject? instance;
    private int? lastQualityLevel;

    protected override void OnStarted()
    {
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            Transform.GetChild(i).Object.Destroy();
        }
    }

    protected override void OnFrame()
    {
        var level = Engine.Current.Drawing.QualityLevel;

        if (level == lastQualityLevel)
        {
            return;
        }

        lastQualityLevel = level;

        if (instance.Exists())
        {
            instance.Destroy();
        }

        instance = prefabs.ElementAtOrDefault(Math.Min(level, prefabs.Length - 1)) is var prefab && prefab.Exists() ? prefab.Copy(Transform) : null;
    }
}
