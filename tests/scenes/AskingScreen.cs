/*
 * Holds up a scene change while a question is on screen: handle yields each frame until the
 * question is inactive. Leave and Stay both hide it, Stay only after denying the request.
 */
using System.Collections;
using vantrel.navigation;

namespace vantrel.scenes;

/// <summary>Asks whether the player really wants to leave.</summary>
public sealed class AskingScreen : SceneChangeHandler
{
    [Authored]
    private SceneObject question = null!;

    private SceneChangeRequest? request;

    public void Stay()
    {
        request?.Deny();
        Leave();
    }

    public void Leave() => question.SetActive(false);

    protected override IEnumerator handle(SceneChangeRequest request)
    {
        this.request = request;
        question.SetActive(true);

        while (question.ActiveSelf)
        {
            yield return null;
        }
    }
}
