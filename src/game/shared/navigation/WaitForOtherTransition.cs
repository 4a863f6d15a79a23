using System.Collections;
using vantrel.match;

namespace vantrel.navigation;

/// <summary>
/// Waits while the player is on the way to another screen, since no two changes run at once. For whatever comes by itself and would otherwise
/// wait on a screen that the player never sees.
/// </summary>
public sealed class WaitForOtherTransition : Command
{
    /// <summary>Whether the player is in a match that goes on, or waits for one. Nobody may take them from there.</summary>
    public bool IsInMatch { get; private set; }

    protected override IEnumerator execute()
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        while (mutex.Transitioning)
        {
            yield return null;
        }

        IsInMatch = VtrScenesUtil.GetCurrentVtrScene() switch
        {
            VtrScenes.MatchQueue => true,
            VtrScenes.Playmat => Finder.TryFind(out ICurrentMatch? match) && match.InMatch,
            _ => false,
        };
    }
}
