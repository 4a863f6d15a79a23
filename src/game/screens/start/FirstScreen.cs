using System.Collections;
using vantrel.navigation;

namespace vantrel.start;

/// <summary>Leads on to where the game begins.</summary>
public sealed class FirstScreen : Component
{
    protected override void OnStarted() => StartTask(goOn());

    private static IEnumerator goOn()
    {
        yield return null;
        Engine.Current.Scenes.Load(nameof(VtrScenes.Main));
    }
}
