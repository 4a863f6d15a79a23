/*
 * Keeps one instance of a prefab on the table for each mood that the base view begins, and lets it
 * destruct itself when that mood ends. Names without a usable prefab get no entry in instances.
 */
using vantrel.prefabs;

namespace vantrel.match.effects.ambience;

/// <summary>Lays the moods of the match over the table.</summary>
public sealed class InstantiateForPlaymatAmbience : PlaymatAmbienceView
{
    private readonly Dictionary<string, PlaymatAmbience> instances = [];
    private PrefabLoader prefabLoader = null!;

    protected override void OnStarted()
    {
        // Must come before the base starts its binding task, since the model set there leads to
        // begin, which needs the loader.
        prefabLoader = this.GetComponentOrThrow<PrefabLoader>();
        base.OnStarted();
    }

    protected override void begin(string name)
    {
        var instance = prefabLoader.GetAndInstantiatePrefab(new PrefabContext([name]).WithPlatformContext(), Transform);

        if (!instance.Exists())
        {
            // Most tables are only painted otherwise.
            if (name == playerPlaymatSkinID?.ToString())
            {
                return;
            }

            Log.Warning($"Prefab lookup for {name} did not find an ambience prefab.");
        }
        else if (instance.GetComponent<PlaymatAmbience>() is var mood && mood.Exists())
        {
            instances.Add(name, mood);
        }
        else
        {
            Log.Error($"Prefab lookup for {name} found {instance.Name}, which is not a PlaymatAmbience object.");
        }
    }

    protected override void end(string name)
    {
        // Removed first, so the same name can be added again while the old instance still plays
        // its exit.
        if (instances.Remove(name, out var gone))
        {
            gone.SelfDestruct();
        }
    }
}
