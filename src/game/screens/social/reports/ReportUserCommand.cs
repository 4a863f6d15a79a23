using System.Collections;
using vantrel.feedback;
using vantrel.prompts;
using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.social.reports;

/// <summary>Tells the makers of the game how somebody behaves, and the player whether that has arrived.</summary>
public class ReportUserCommand(string name, AccountID account, string text) : Command
{
    private readonly FeedbackData report = new(AccountProvider.Find().Account)
    {
        FeedbackType = "UserReport", UserReported = $"{name} ({account})", Text = text,
    };

    /// <param name="name">Who is reported.</param>
    /// <param name="account">Their account.</param>
    /// <param name="chatLog">What was said, a line for each message.</param>
    public static ReportUserCommand ForChat(string name, AccountID account, string chatLog) =>
        new(name, account, $"User Reported: {name}\nAccountID Reported: {account}\n\nChat Log Begins Here:\n{chatLog}");

    protected override IEnumerator execute()
    {
        var post = new PostVRKFeedback(report);
        yield return post;
        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Session, new OkPrompt(post.Response is { Success: true } ? "report.success.body" : "feedback.sent.failure"));
    }
}
