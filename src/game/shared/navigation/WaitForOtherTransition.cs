using System.Collections;

namespace vantrel.navigation;

/// <summary>
/// Waits while the player is on the way to another screen, since no two changes run at once. For whatever comes by itself and would otherwise
/// wait on a screen that the player never sees.
/// </summary>
public sealed class WaitForOtherTransition : Command
{
    /// <summary>Whether the player went into a match, from which nobody may take them.</summary>
    public bool LedIntoMatch { get; private set; }

    protected override IEnumerator execute()
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        while (mutex.Transitioning)
        {
            yield return null;
            LedIntoMatch = VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.MatchQueue or VtrScenes.Playmat;
        }
    }
}
