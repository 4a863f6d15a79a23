using System.Collections;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.networking;
using vrk.platform;

namespace vantrel.login.account;

/// <summary>Deletes the player's account with all that belongs to it, if they really want that, and signs them out.</summary>
public sealed class DeleteAccountCommand : Command
{
    protected override IEnumerator execute()
    {
        var question = BinaryPrompt.BeforeLoss("deleteaccount.confirm.message", "prompt.generic.no", "prompt.generic.yes");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);

        if (!question.Result)
        {
            yield break;
        }

        var request = new HttpGetRequest(
            Prefs.Instance.AccountDeletionURL, new Dictionary<string, string> { ["vrk_platform_token"] = PlatformProvider.TokenString });
        yield return request.WithSpinnerWithoutMessage(VantrelModalScope.Application);
        var isDeleted = request.Response.Success;
        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application, new OkPrompt(isDeleted ? "deleteaccount.complete.message" : "deleteaccount.failed.message"));

        if (isDeleted)
        {
            // There is no account left of which a guest would have to be reminded.
            Prefs.Instance.LastLoggedInAsNormal.Set(false);
            yield return new Logout();
        }
    }
}
