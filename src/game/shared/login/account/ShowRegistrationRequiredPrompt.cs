using System.Collections;
using vantrel.prompts;

namespace vantrel.login.account;

/// <summary>Tells a guest that something is only for players who have registered, and lets them do it at once.</summary>
public sealed class ShowRegistrationRequiredPrompt : Command
{
    protected override IEnumerator execute()
    {
        var question = new BinaryPrompt(
            "guest.registrationRequired.message", "guest.registrationRequired.no", "guest.registrationRequired.yes", dismissChoice: false);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result)
        {
            yield return new ShowCreateAccountPrompt();
        }
    }
}
