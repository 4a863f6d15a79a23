/*
 * Sends one invitation through SendInvitationEmail and keeps its result for whoever ran the
 * command. FriendReferralProvider waits for it, then reads Status to choose between its two texts
 * and Outcome for the key to show. Outcome starts as the general failure and is replaced only by
 * success or by a key from the service.
 */
using System.Collections;
using vantrel.analytics;
using vantrel.preferences;
using vrk.core.errors;
using vrk.engine.content;
using vrk.platform;

namespace vantrel.social.referral;

/// <summary>Has the account service invite somebody by mail.</summary>
public sealed class FriendReferralCommand(string email, string message) : Command, IFailable
{
    private const string client = "vantrel";
    private const string locKeyReferralFailure = "referral.email.failure";
    private const string locKeyReferralFailureWithReason = "referral.email.failure.reason";

    private readonly string platformURL = Prefs.Instance.PlatformAuthURL.Get().Get();

    public ErrorInfo Status { get; private set; } = -1;

    /// <summary>The text that tells the player what came of it: the service's own, if it gives one.</summary>
    public string Outcome { get; private set; } = locKeyReferralFailure;

    protected override IEnumerator execute()
    {
        var mail = new SendInvitationEmail(platformURL, client, email, message, $"{Prefs.Instance.SavedLocale.Get()}");
        yield return mail;
        Status = mail.Status;

        if (Status.Succeeded)
        {
            Outcome = "referral.email.sent";
            AnalyticsManager.LogSceneChangeMessage("friendReferralSent");
        }
        else
        {
            // The exception's message may be JSON with a LocKey. If it is missing, doesn't parse
            // or has an empty key, Outcome stays the general failure.
            if (Status.Exception?.Message is { } refusal && JSON.TryDeserialize(refusal, out AuthResponseError? why) && why?.LocKey is { Length: > 0 } key)
            {
                Outcome = key;
            }

            // The raw reason goes to the log only; the player sees Outcome.
            Log.Warning(Status.Exception?.Message is { Length: > 0 } reason ? L.LT(locKeyReferralFailureWithReason, reason) : L.LT(locKeyReferralFailure));
        }
    }
}
