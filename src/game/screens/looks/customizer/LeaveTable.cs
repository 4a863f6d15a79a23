/*
 * Guards two ways out of the table: going back, and a scene change that arrives in handle. Both
 * run ask, which denies the request if the player doesn't confirm. Only going back then resets the
 * controller and invokes onLeave.
 */
using System.Collections;
using vantrel.input;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.endorsement;

namespace vantrel.looks.customizer;

/// <summary>Leads back from the player's table. Who leaves it otherwise than it is saved is asked first.</summary>
public sealed class LeaveTable : SceneChangeHandler, IGoBackHandler
{
    [Authored]
    private PlaymatCustomizerController controller = null!;

    [Authored]
    private SceneEvent onLeave = new();

    public void GoBack() => StartTask(leave().WithBehaviorMutex(nameof(LeaveTable)));

    public bool TryGoBack()
    {
        var isOpen = Object.ActiveInHierarchy;

        if (isOpen)
        {
            GoBack();
        }

        // Tells that the call was taken up, not that the player leaves: the question may still be
        // open.
        return isOpen;
    }

    protected override IEnumerator handle(SceneChangeRequest request) => ask(request);

    private IEnumerator leave()
    {
        var request = new Request();
        yield return ask(request);

        if (!request.Denied)
        {
            controller.Event_Reset();
            onLeave.Invoke();
        }
    }

    private IEnumerator ask(Request request)
    {
        // Leaves the request undenied, so an inactive or unchanged table lets the player go
        // without a question.
        if (!Object.ActiveInHierarchy || !controller.IsDifferent)
        {
            yield break;
        }

        var question = BinaryPrompt.BeforeLoss("looks.leave.question", "looks.leave.stay", "looks.leave.go");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (!question.Result)
        {
            request.Deny();
        }
    }
}
