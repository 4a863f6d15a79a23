using System.Collections;
using vrk.core.errors;

namespace vantrel.navigation;

/// <summary>
/// Asks whether the player may leave the screen. Whoever leads them away runs it first, be it into a match or after a wait:
/// <c>new EndorseSceneTransition().ThenMaybe(new SceneTransition(VtrScenes.Store))</c>. Where nobody does, as when a match begins by itself, a deck that
/// they are building is saved as it is.
/// </summary>
public sealed class EndorseSceneTransition : Command, IFailable
{
    private ErrorInfo info;

    /// <summary>A failure if anybody denied it, or if the player is elsewhere by now: nobody is led away from there by what they wanted before.</summary>
    public ErrorInfo Status => info;

    protected override IEnumerator execute()
    {
        var (request, screen, place) = (new SceneChangeRequest(), Engine.Current.Scenes.Current, VtrScenesUtil.GetCurrentVtrScene());
        yield return Finder.FindOrThrow<SceneChangeEndorser>().Endorse(request);

        if (request.Denied || (Engine.Current.Scenes.Current != screen && isElsewhere(VtrScenesUtil.GetCurrentVtrScene(), place)))
        {
            info = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = new OperationCanceledException("Request cancelled") };
        }
    }

    /// <summary>Whoever may leave the queue is back on the screen behind it.</summary>
    private static bool isElsewhere(VtrScenes now, VtrScenes before) =>
        now is VtrScenes.MatchQueue or VtrScenes.Playmat || (now != before && before != VtrScenes.MatchQueue);
}
