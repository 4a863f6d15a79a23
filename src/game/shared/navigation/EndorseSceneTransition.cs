using System.Collections;
using vrk.core.errors;

namespace vantrel.navigation;

/// <summary>
/// Asks whether the player may leave the screen. Whoever leads them away runs it first, also into a match, and also where the way goes on after a
/// wait: <c>new EndorseSceneTransition().ThenMaybe(new SceneTransition(VtrScenes.Store))</c>. Only a match that begins by itself can't wait for it.
/// </summary>
public sealed class EndorseSceneTransition : Command, IFailable
{
    private ErrorInfo info;

    /// <summary>A failure if anybody denied it.</summary>
    public ErrorInfo Status => info;

    protected override IEnumerator execute()
    {
        var request = new SceneChangeRequest();
        yield return Finder.FindOrThrow<SceneChangeEndorser>().Endorse(request);

        if (request.Denied)
        {
            info = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = new OperationCanceledException("Request cancelled") };
        }
    }
}
