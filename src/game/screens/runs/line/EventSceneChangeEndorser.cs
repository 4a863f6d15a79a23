using System.Collections;
using vantrel.context;
using vantrel.navigation;

namespace vantrel.runs.line;

/// <summary>Keeps the player on the screen of a run while their next match is on its way. The match itself may lead them away.</summary>
public sealed class EventSceneChangeEndorser : SceneChangeHandler
{
    /// <summary>In seconds.</summary>
    [Authored]
    private float maxRepeatRate = 0.2f;

    protected override IEnumerator handle(SceneChangeRequest request)
    {
        yield return new Wait(maxRepeatRate);

        if (this.GetComponentOrThrow<EventRenderer>().IsGameQueueRequestInProgress() && ContextObjectUtil.HasContextObject(GotoSceneButton.ContextName))
        {
            request.Deny();
            yield return new Wait(maxRepeatRate);
        }
    }
}
