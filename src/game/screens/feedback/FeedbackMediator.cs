using System.Collections;
using System.Runtime.CompilerServices;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.localization;
using vrk.engine.ui;

namespace vantrel.feedback;

/// <summary>Sends what the player has written, with what it is about. Until everything has arrived nothing of it is lost.</summary>
public sealed class FeedbackMediator : Component
{
    /// <summary>Where the player wants to be answered, for their next letter.</summary>
    private static readonly PerPlayer<StrongBox<string>> lastAddress = new(static () => new(""));

    [Authored]
    private InputField feedbackField = null!;

    [Authored]
    private InputField emailField = null!;

    private string selectedFeedbackCategory = "General Feedback";
    private StepTask? posting;

    /// <summary>All that the player wrote has arrived.</summary>
    [Authored("onPosted")]
    private SceneEvent onPosted { get; } = new();

    public void SetFeedbackCategory(string category) => selectedFeedbackCategory = category;

    public void PostFeedback()
    {
        if (posting is not { IsEnded: false })
        {
            posting = StartTask(post());
        }
    }

    protected override void OnStarted() => emailField.Text = lastAddress.Value.Value!;

    private IEnumerator post()
    {
        var sent = new PostVRKFeedback(new FeedbackData(AccountProvider.Find().Account)
        {
            Text = $"{selectedFeedbackCategory}: {feedbackField.Text}",
            ProvidedEmail = emailField.Text,
        });
        yield return sent.WithSpinner(VantrelModalScope.Application);

        if (sent.Status.Succeeded)
        {
            lastAddress.Value.Value = emailField.Text;
            feedbackField.Text = "";
        }

        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application, new OkPrompt(sent.Status.Succeeded ? "feedback.sent.success" : "feedback.sent.failure"));

        if (sent.Status.Succeeded)
        {
            onPosted.Invoke();
        }
    }
}
