using System.Collections;
using vantrel.match.start;

namespace vantrel.navigation;

/// <summary>
/// Whoever waits for a match and wants to go elsewhere, as to play with a friend, doesn't wait any more: two ways at the same time would lead them out of
/// the match that they have found. One that begins all the same keeps them.
/// </summary>
public sealed class QueueSceneChangeEndorser : SceneChangeHandler
{
    /// <summary>How long the way back can take, in seconds.</summary>
    private const float patience = 10;

    /// <summary>Nobody else has to wait for it.</summary>
    public override IEnumerator Handle(SceneChangeRequest request)
    {
        if (PlayGameCommand.IsAnyUnderWay)
        {
            yield return base.Handle(request);
        }
    }

    protected override IEnumerator handle(SceneChangeRequest request)
    {
        while (PlayGameCommand.IsAnyUnderWay)
        {
            if (Finder.TryFind(out MatchQueueScene? queue))
            {
                queue.Event_CancelQueue();
            }

            yield return null;
        }

        yield return new While(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.MatchQueue || Finder.FindOrThrow<TransitionMutex>().Transitioning)
            .InterruptAfter(patience);
    }
}
