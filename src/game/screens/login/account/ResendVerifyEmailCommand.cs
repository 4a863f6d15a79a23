/*
 * Sends a GET request for the account under a spinner, waits for the answer and then shows a
 * prompt that says whether it worked.
 */
using System.Collections;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.networking;
using vrk.platform;

namespace vantrel.login.account;

/// <summary>Has the account service send once more the mail with which the player shows that the address is theirs.</summary>
public sealed class ResendVerifyEmailCommand(AccountID accountID) : Command
{
    protected override IEnumerator execute()
    {
        var request = new HttpGetRequest(
            $"{Prefs.Instance.PlatformAuthURL.Get().Get()}/account/v1/resendVerifyEmail?accountID={accountID}",
            new Dictionary<string, string> { ["vrk_platform_token"] = PlatformProvider.TokenString });
        yield return request.WithSpinnerWithoutMessage(VantrelModalScope.Application);
        // Success alone isn't enough: the body must be exactly OK.
        var isSent = request.Response is { Success: true, Text: "OK" };

        if (isSent)
        {
            // ShowRegistrationNag and ResendVerifyEmailButton both stay hidden while this is set.
            // After a failure it isn't touched.
            Prefs.Instance.HasDismissedRegistrationNag.Set(true);
        }

        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application, new OkPrompt(isSent ? "account.email.resend.ok" : "account.email.resend.error"));
    }
}
