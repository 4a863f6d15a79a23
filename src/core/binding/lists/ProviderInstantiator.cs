using System.Collections;
using vrk.core.binding.instantiation;

namespace vrk.core.binding.lists;

/// <summary>
/// Shows a short list of data objects: one copy of a template for each, below its own object. Copies come and go with the data
/// objects; those that stay are not touched. A data object that stands in the list twice is shown once. Long lists have a
/// <see cref="ui.lists.ScrollGrid"/>.
/// </summary>
public class ProviderInstantiator : VersionedViewOfDataCompositions
{
    /// <summary>The template where no <see cref="PrefabProvider"/> on the same object chooses one.</summary>
    [Authored]
    private SubscriptionProvider? defaultPrefab;

    [Authored]
    private bool zeroTransform = true;

    /// <summary>How many other children stand before the copies.</summary>
    [Authored]
    private int siblingIndexOffset;

    /// <summary>Whether a long list appears over several frames, within the two limits below.</summary>
    [Authored]
    private bool useStaggeredInstantiation;

    /// <summary>0 or less for no limit.</summary>
    [Authored]
    private int maxInstancesPerFrame = -1;

    /// <summary>In milliseconds; 0 or less for no limit.</summary>
    [Authored]
    private float maxTimePerFrameMs = -1;

    [Authored]
    private SceneEvent? onInstantiateStarted = new();

    /// <summary>At the end of the frame in which the last copy was made.</summary>
    [Authored]
    private SceneEvent? onInstantiateComplete = new();

    private readonly Dictionary<DataComposition, SubscriptionProvider> dataToCurrentItems = [];
    private readonly List<DataComposition> newItems = [];
    private readonly HashSet<DataComposition> staleItems = [];
    private int nextNewItem;
    private PrefabProvider? prefabProvider;
    private PooledPrefabProvider? pooledPrefabProvider;
    private StepTask? instantiationRoutine;

    protected override void OnCreated()
    {
        prefabProvider = GetComponent<PrefabProvider>();
        pooledPrefabProvider = GetComponent<PooledPrefabProvider>();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();

        // The object was switched off before the whole list was there.
        if (nextNewItem < newItems.Count && instantiationRoutine is { IsEnded: true })
        {
            dirtyUpdate();
        }
    }

    protected override void dirtyUpdate()
    {
        instantiationRoutine?.Stop();
        onInstantiateStarted?.Invoke();
        compare(Model!);

        foreach (var data in staleItems)
        {
            release(data);
        }

        if (useStaggeredInstantiation)
        {
            instantiationRoutine = StartTask(showStaggered());
        }
        else
        {
            while (nextNewItem < newItems.Count)
            {
                instantiateItemAndSetSiblingIndex(newItems[nextNewItem++]);
            }

            StartTask(complete());
        }
    }

    private void compare(IVersionedList<DataComposition> list)
    {
        newItems.Clear();
        nextNewItem = 0;
        staleItems.Clear();

        foreach (var shown in dataToCurrentItems.Keys)
        {
            staleItems.Add(shown);
        }

        for (var i = 0; i < list.Count; i++)
        {
            var data = list[i];

            if (!dataToCurrentItems.ContainsKey(data))
            {
                newItems.Add(data);
            }

            staleItems.Remove(data);
        }
    }

    private IEnumerator showStaggered()
    {
        var start = Time.Real;
        var count = 0;

        while (nextNewItem < newItems.Count)
        {
            instantiateItemAndSetSiblingIndex(newItems[nextNewItem++]);
            count++;

            if (nextNewItem < newItems.Count && isEnough(count, Time.Real - start))
            {
                yield return null;
                start = Time.Real;
                count = 0;
            }
        }

        StartTask(complete());
    }

    private bool isEnough(int count, double seconds) =>
        (maxInstancesPerFrame > 0 && count >= maxInstancesPerFrame)
        || (maxTimePerFrameMs > 0 && Math.Floor(seconds * 1000) > maxTimePerFrameMs);

    private IEnumerator complete()
    {
        yield return Pause.EndOfFrame;
        onInstantiateComplete?.Invoke();
    }

    private void instantiateItemAndSetSiblingIndex(DataComposition data)
    {
        var item = dataToCurrentItems.ContainsKey(data) ? null : getItem(data);

        if (!item.Exists())
        {
            return;
        }

        var place = item.Transform;
        var index = Model!.IndexOf(data);

        if (siblingIndexOffset >= 0 && siblingIndexOffset < place.Parent!.ChildCount)
        {
            index += siblingIndexOffset;
        }
        else if (siblingIndexOffset > 0)
        {
            Log.Warning("Looks like you have set siblingIndexOffset to be too large.", this);
        }

        place.SiblingIndex = index;
    }

    private SubscriptionProvider? getItem(DataComposition data)
    {
        SubscriptionProvider? item;

        try
        {
            item = pooledPrefabProvider.Exists() ? pooledPrefabProvider.GetPrefabInstanceForData(data, Transform) : null;
            item = item.Exists() ? item : copyTemplate(data);
        }
        catch (Exception failure)
        {
            // The other rows can be shown all the same.
            Log.Exception(failure, this);
            return null;
        }

        if (!item.Exists())
        {
            Log.Error("Could not find prefab to instantiate.", this);
            return null;
        }

        item.Data = data;
        dataToCurrentItems.Add(data, item);
        return item;
    }

    private SubscriptionProvider? copyTemplate(DataComposition data)
    {
        var template = prefabProvider.Exists() ? prefabProvider.GetPrefabForData(data) : defaultPrefab;

        if (!template.Exists())
        {
            return null;
        }

        var item = InstantiateUtil.Instantiate(template, Transform, zeroTransform);
        item.SetActive(true);
        return item;
    }

    private void release(DataComposition data)
    {
        if (!dataToCurrentItems.Remove(data, out var item) || !item.Exists())
        {
            return;
        }

        // It stays among the children, until the frame ends or for good. New ones are placed by counting from the first.
        item.Transform.SetAsLastSibling();

        if (pooledPrefabProvider.Exists() && pooledPrefabProvider.Lends(item))
        {
            pooledPrefabProvider.ReleasePrefabInstance(item);
        }
        else
        {
            GameObjectUtil.Destroy(item.Object);
        }
    }
}
