using System.Collections;
using vrk.core.pooling;

namespace vantrel.match.effects.marks;

/// <summary>Lends units the marks they show, and takes them back.</summary>
public sealed class PlaymatTokenEffectsManager : Component
{
    private readonly Dictionary<string, PrefabPool<PlaymatTokenEffect>> effectPools = [];
    private readonly Dictionary<PlaymatTokenEffect, PrefabPool<PlaymatTokenEffect>> instanceToPoolMap = [];

    /// <summary>On their way out.</summary>
    private readonly Dictionary<PlaymatTokenEffect, PrefabPool<PlaymatTokenEffect>> leaving = [];

    [Authored]
    private PlaymatTokenEffectDefinition[] playmatTokenEffectDefinitions = [];

    /// <param name="effectName">The mark.</param>
    /// <param name="parent">Where it stands.</param>
    /// <param name="data">What it follows.</param>
    /// <returns>Null if there is no mark of that name.</returns>
    public PlaymatTokenEffect? BeginEffect(string effectName, Transform parent, DataComposition data)
    {
        if (!effectPools.TryGetValue(effectName, out var pool))
        {
            Log.Error($"There is no playmat token effect named {effectName}.", this);
            return null;
        }

        var instance = pool.Request(parent);
        instance.GetComponent<SubscriptionProvider>()!.Data = data;
        instanceToPoolMap.Add(instance, pool);
        return instance;
    }

    /// <summary>Shows how a mark goes.</summary>
    public void EndEffect(PlaymatTokenEffect? instance)
    {
        if (take(instance, "end") is { } pool)
        {
            leaving.Add(instance!, pool);
            StartTask(end(instance!));
        }
    }

    /// <summary>Takes a mark away at once.</summary>
    public void TerminateEffect(PlaymatTokenEffect? instance) => take(instance, "terminate")?.Release(instance!);

    /// <summary>Takes away all marks below a node at once, also those on their way out: they would go on at whomever it shows next.</summary>
    public void TerminateAll(Transform parent)
    {
        foreach (var marks in (ReadOnlySpan<Dictionary<PlaymatTokenEffect, PrefabPool<PlaymatTokenEffect>>>)[instanceToPoolMap, leaving])
        {
            foreach (var (instance, pool) in marks.Where(mark => !mark.Key.Exists() || mark.Key.Transform.Parent == parent).ToArray())
            {
                marks.Remove(instance);
                pool.Release(instance);
            }
        }
    }

    protected override void OnCreated()
    {
        foreach (var definition in playmatTokenEffectDefinitions)
        {
            if (effectPools.ContainsKey(definition.EffectName))
            {
                Log.Error($"Multiple playmat token effects defined with name {definition.EffectName}.", this);
            }
            else
            {
                effectPools.Add(definition.EffectName, definition.CreatePrefabPool(Transform));
            }
        }
    }

    private IEnumerator end(PlaymatTokenEffect instance)
    {
        yield return instance.EndEffect();

        if (leaving.Remove(instance, out var pool))
        {
            pool.Release(instance);
        }
    }

    private PrefabPool<PlaymatTokenEffect>? take(PlaymatTokenEffect? instance, string what)
    {
        if (!instance.Exists())
        {
            Log.Error($"Tried to {what} a null effect.", this);
        }
        else if (instanceToPoolMap.Remove(instance, out var pool))
        {
            return pool;
        }
        else
        {
            Log.Error($"Tried to {what} effect {instance.Name} that has already been ended/terminated or was not created with BeginEffect.", this);
        }

        return null;
    }
}
