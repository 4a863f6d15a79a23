using vrk.core.loader;

namespace vantrel.navigation;

/// <summary>Stands on screens that the navigation bar belongs to. Its object is tagged as a service.</summary>
public sealed class GlobalNavParentAnchor : Component
{
    protected override void OnStarted()
    {
        // The screen was opened alone.
        if (!Finder.TryFind(out ChangeGlobalNavParent? _))
        {
            Loader.LoadAndInstantiate<SceneObject>("navigation/GlobalNav");
        }
    }
}
