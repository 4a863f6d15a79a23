using System.Collections;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.localization;
using vrk.engine.ui;

namespace vantrel.feedback;

/// <summary>Sends what the player has written, with what it is about. Until everything has arrived nothing of it is lost.</summary>
public sealed class FeedbackMediator : Component
{
    /// <summary>A match that begins closes the form, and so may a key that was meant for something else. The next one goes on with this.</summary>
    private static readonly PerPlayer<Letter> unsent = new(static () => new Letter());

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

    protected override void OnStarted()
    {
        (feedbackField.Text, emailField.Text) = (unsent.Value.Words, unsent.Value.Address);
        feedbackField.OnChanged.AddListener(static words => unsent.Value.Words = words);
        emailField.OnChanged.AddListener(static address => unsent.Value.Address = address);
    }

    private IEnumerator post()
    {
        var sent = new PostVRKFeedback(new FeedbackData(AccountProvider.Find().Account)
        {
            Text = $"{selectedFeedbackCategory}: {feedbackField.Text}",
            ProvidedEmail = emailField.Text,
        });
        yield return sent.WithSpinner(VantrelModalScope.Application);
        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application, new OkPrompt(sent.Status.Succeeded ? "feedback.sent.success" : "feedback.sent.failure"));

        if (sent.Status.Succeeded)
        {
            unsent.Value.Words = "";
            onPosted.Invoke();
        }
    }

    private sealed class Letter
    {
        public string Words { get; set; } = "";

        public string Address { get; set; } = "";
    }
}
