using System.Collections;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.feedback;

/// <summary>The form in which the player writes. It closes once everything has arrived; until then nothing they wrote is lost.</summary>
public sealed class FeedbackPromptBehaviour : ResolvablePromptBehaviour<FeedbackPromptChoice>
{
    [Authored]
    private InputField feedbackField = null!;

    [Authored]
    private InputField emailField = null!;

    private StepTask? posting;

    public void Event_Resolve_Post()
    {
        if (posting is not { IsEnded: false } && feedbackField.Text.Trim().Length > 0)
        {
            posting = StartTask(post());
        }
    }

    public void Event_Resolve_Cancel() => Event_Resolve(FeedbackPromptChoice.Cancel);

    private IEnumerator post()
    {
        var sent = new PostVRKFeedback(new FeedbackData(AccountProvider.Find().Account) { Text = feedbackField.Text, ProvidedEmail = emailField.Text });
        yield return sent.WithSpinner(VantrelModalScope.Application);
        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application, new OkPrompt(sent.Status.Succeeded ? "feedback.sent.success" : "feedback.sent.failure"));

        if (sent.Status.Succeeded)
        {
            Event_Resolve(FeedbackPromptChoice.Post);
        }
    }
}
