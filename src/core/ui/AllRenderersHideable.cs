using vrk.core.pooling;
using vrk.engine.drawing;

namespace vrk.core.ui;

/// <summary>Hides all that is seen of its object and what lies below, and keeps pointers from it. The objects themselves go on.</summary>
public sealed class AllRenderersHideable : Component
{
    private bool show = true;

    [Authored]
    public bool Show
    {
        get => show;
        set
        {
            show = value;
            ShowOrHide(Object, value);
        }
    }

    public static void ShowOrHide(SceneObject root, bool show)
    {
        using var parts = PooledList<Component>.Get();
        root.GetComponentsInChildren(parts, includeInactive: true);

        foreach (var part in parts)
        {
            if (part is Visual or Collider)
            {
                part.Enabled = show;
            }
        }
    }

    protected override void OnCreated() => ShowOrHide(Object, show);
}
