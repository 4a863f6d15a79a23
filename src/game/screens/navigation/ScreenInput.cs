using vrk.core.loader;
using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>Brings the player's mouse, keys and gamepad to a screen that is opened alone. Otherwise they come with the player.</summary>
public sealed class ScreenInput : Component
{
    protected override void OnCreated()
    {
        if (!EventSystem.Current.Exists())
        {
            Loader.LoadAndInstantiate<SceneObject>("InputEventSystem/StandardEventSystem");
        }
    }
}
