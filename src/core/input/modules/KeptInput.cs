using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>
/// Keeps its object, the root of the player's input, from scene to scene, so that open prompts and locks survive a change of screen.
/// There is one at a time: what a further scene brings for when it is opened alone goes at once.
/// </summary>
public sealed class KeptInput : Component
{
    protected override void OnCreated()
    {
        if (EventSystem.Current.Exists())
        {
            Object.SetActive(false);
            Object.Destroy();
        }
        else
        {
            Engine.Current.Scenes.Keep(Object);
        }
    }
}
