using vrk.core.binding.instantiation;
using vrk.core.util;
using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>Shows a pip for each page of a scroll area, and which one is in sight. It has no other children.</summary>
public class ScrollSnapPaginationPips : Component
{
    [Authored]
    private ScrollPages scrollSnap = null!;

    [Authored]
    private ChildPrefabInstantiator activePipInstantiator = null!;

    [Authored]
    private ChildPrefabInstantiator inactivePipInstantiator = null!;

    private (int Page, int Count) shown;

    public RectTransform RectTransform => (RectTransform)Transform;

    protected override void OnFrame()
    {
        // There may also be more pages than before, with the same one in sight.
        if (scrollSnap.Exists() && (scrollSnap.Page, scrollSnap.Count) is var pages && pages != shown)
        {
            shown = pages;
            rebuild();
        }
    }

    private void rebuild()
    {
        Transform.DestroyAllChildren();

        for (var page = 0; page < shown.Count; page++)
        {
            var pip = (page == shown.Page ? activePipInstantiator : inactivePipInstantiator).Instantiate();
            pip.Transform.SetParent(Transform, keepWorldPose: false);
        }
    }
}
