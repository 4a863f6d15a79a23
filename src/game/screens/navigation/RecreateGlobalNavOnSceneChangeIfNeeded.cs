using vrk.core.loader;

namespace vantrel.navigation;

/// <summary>Makes the navigation bar for a screen that is opened alone. Otherwise it comes with the player.</summary>
public sealed class RecreateGlobalNavOnSceneChangeIfNeeded : Component
{
    protected override void OnStarted()
    {
        if (!Finder.TryFind(out ChangeGlobalNavParent? _))
        {
            Loader.LoadAndInstantiate<SceneObject>("navigation/GlobalNav");
        }
    }
}
