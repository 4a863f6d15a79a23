using vrk.core.application;
using vrk.core.loader;
using vrk.engine.drawing;

namespace vrk.core.prefabs;

/// <summary>Has a copy of the template for the graphics quality that the player has chosen, and no other child.</summary>
public sealed class QualityPrefabInstantiator : Component
{
    /// <summary>For the qualities that have no template of their own.</summary>
    [Authored]
    private string defaultPrefab = "";

    [Authored]
    private Override[] overrides = [new()];

    private bool first = true;
    private SceneObject? instance;
    private string lastPrefab = "";
    private int lastQuality = -1;

    private static Drawing drawing => Engine.Current.Drawing;

    protected override void OnCreated() => update();

    protected override void OnEnabled() => update();

    protected override void OnFrame() => update();

    private static string? nameOf(int quality) =>
        quality >= 0 && quality < drawing.QualityLevels.Length ? drawing.QualityLevels[quality] : null;

    private void update()
    {
        // In a content editor the authored members change while the game runs.
        if (first || drawing.QualityLevel != lastQuality || (VRKApplication.isEditor && choose(lastQuality) != lastPrefab))
        {
            reload();
        }
    }

    private void reload()
    {
        if (first)
        {
            GameObjectUtil.DestroyAllChildren(Transform);
        }
        else
        {
            GameObjectUtil.Destroy(instance);
        }

        first = false;
        instance = null;
        lastQuality = drawing.QualityLevel;
        lastPrefab = choose(lastQuality);

        if (lastPrefab.IsEmpty())
        {
            return;
        }

        instance = AssetResolver.ResolveAndInstantiate<SceneObject>(lastPrefab, Transform, worldSpace: false, zero: true);

        if (!instance.Exists())
        {
            Log.Error($"Could not instantiate prefab {lastPrefab}", this);
        }
    }

    private string choose(int quality)
    {
        if (nameOf(quality) is not { } name)
        {
            return defaultPrefab;
        }

        foreach (var other in overrides)
        {
            if (nameOf(other.Quality) is not { } known)
            {
                Log.Error($"Unexpected quality override: {other.Quality}={other.Prefab}", this);
            }
            else if (known == name)
            {
                return other.Prefab;
            }
        }

        return defaultPrefab;
    }

    public sealed class Override
    {
        /// <summary>The level's number, which stands for all levels of its name.</summary>
        [Authored]
        public int Quality;

        [Authored]
        public string Prefab = "";
    }
}
