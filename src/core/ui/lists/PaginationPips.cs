using vrk.core.binding.instantiation;

namespace vrk.core.ui.lists;

/// <summary>Shows a pip for each page of something, and which one is in sight. It has no other children.</summary>
public abstract class PaginationPips : Component
{
    [Authored]
    private ChildPrefabInstantiator activePipInstantiator = null!;

    [Authored]
    private ChildPrefabInstantiator inactivePipInstantiator = null!;

    private (int Page, int Count) shown;

    /// <summary>The page in sight, from 0, and how many there are.</summary>
    protected abstract (int Page, int Count) Pages { get; }

    protected override void OnFrame()
    {
        // There may also be more pages than before, with the same one in sight.
        if (Pages is var pages && pages != shown)
        {
            shown = pages;
            Rebuild(pages.Page, pages.Count);
        }
    }

    protected virtual void Rebuild(int current, int count)
    {
        Transform.DestroyAllChildren();

        for (var page = 0; page < count; page++)
        {
            var pip = (page == current ? activePipInstantiator : inactivePipInstantiator).Instantiate();
            pip.Transform.SetParent(Transform, keepWorldPose: false);
        }
    }
}
