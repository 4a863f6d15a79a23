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

    /// <summary>A failure if anybody denied it, or if a match has begun meanwhile: nobody is led out of that by what they wanted before.</summary>
    public ErrorInfo Status => info;

    protected override IEnumerator execute()
    {
        var (request, screen) = (new SceneChangeRequest(), Engine.Current.Scenes.Current);
        yield return Finder.FindOrThrow<SceneChangeEndorser>().Endorse(request);

        if (request.Denied || (Engine.Current.Scenes.Current != screen && VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.MatchQueue or VtrScenes.Playmat))
        {
            info = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = new OperationCanceledException("Request cancelled") };
        }
    }
}
