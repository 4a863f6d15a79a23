using System.Collections;
using vantrel.prompts;
using vrk.core.account;

namespace vantrel.social.reports;

/// <summary>Reports the opponent of a match, if the player really wants that.</summary>
/// <param name="button">What has asked for it; null for nothing.</param>
public sealed class ReportUsernameCommand(string name, AccountID account, ReportMatchOpponentUsernameOnSelect? button)
    : ReportUserCommand(name, account, $"Username Reported: {name}\nAccountID Reported: {account}")
{
    protected override IEnumerator execute()
    {
        var question = new BinaryPrompt(
            "reportusername.confirm.body.label",
            "deckbuilder.dialog.cancelbutton",
            "deckbuilder.dialog.confirm",
            "reportusername.confirm.header.label",
            dismissChoice: false);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result)
        {
            if (button.Exists())
            {
                button.ReportedUserThisSession = true;
            }

            yield return base.execute();
        }
    }
}
