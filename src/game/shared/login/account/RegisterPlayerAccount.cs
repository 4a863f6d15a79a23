using System.Collections;
using System.Runtime.CompilerServices;
using vantrel.campaigns;
using vantrel.login.data;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.errors;
using vrk.platform;
using vrk.platform.registration;

namespace vantrel.login.account;

/// <summary>Makes an account: of the guest who plays, or a new one if nobody does. From then on the player is signed in with it.</summary>
public sealed class RegisterPlayerAccount(string emailAddress, string password, string screenName) : Command, IFailable
{
    private const int RegistrationFailedErrorCode = -1;

    private static readonly PerGame<StrongBox<bool>> running = new(static () => new(false));

    /// <summary>Whether a guest who has an account already may go on with that one. They are signed in again then.</summary>
    public static bool MayMerge => SessionProvider.Find().Initialized && !Finder.FindOrThrow<AdvancedCampaignProvider>().IntroCampaignComplete;

    public ErrorInfo Status { get; private set; }

    /// <summary>In the player's language; empty after a success.</summary>
    public string ErrorMessage { get; private set; } = "";

    /// <summary>Where the player can read more; empty if there is nothing.</summary>
    public string ErrorInfoUrl { get; private set; } = "";

    /// <summary>The player had the account already, and goes on with that one.</summary>
    public bool AccountMerged { get; private set; }

    protected override IEnumerator execute()
    {
        if (running.Value.Value)
        {
            Log.Warning("Attempted to register while a registration transaction is already in progress.");
            Status = RegistrationFailedErrorCode;
            yield break;
        }

        running.Value.Value = true;

        try
        {
            var request = new RegistrationRequest(Prefs.Instance.PlatformAuthURL, "vantrel", "", emailAddress, password, screenName);
            var language = TextLocalization.CurrentLocale;
            RegistrationCommand registration = SessionProvider.Find().Initialized
                ? new RegisterGuestPlatformAccount(request, MayMerge, language)
                : new RegisterNewPlatformAccount(request, language);
            yield return registration;

            if (!registration.Response.Success)
            {
                explain(registration);
                yield break;
            }

            if (registration is RegisterGuestPlatformAccount { Result: { } account, ResultString: { } token })
            {
                takeOver(account, token);
            }

            yield return new SaveCredentials(new LoginData(emailAddress, password));
            Prefs.Instance.AutoLoginGuest.Set(false);
            Prefs.Instance.LastLoggedInAsNormal.Set(true);
        }
        finally
        {
            running.Value.Value = false;
        }
    }

    private void takeOver(GuestAccountInfo registered, string token)
    {
        var session = SessionProvider.Find();
        Prefs.Instance.HasDismissedRegistrationNag.Set(true);

        if (!session.Initialized)
        {
            return;
        }

        var account = AccountProvider.Find().Account;

        if (registered.AccountID != account.AccountID)
        {
            AccountMerged = true;
            return;
        }

        Prefs.Instance.HasGuest.Set(false);
        account.UpdateUsername(registered.Username ?? emailAddress);
        PlatformProvider.SetToken(JsonHelper.Deserialize<PlatformToken>(token));

        // It answers with what has changed about the account.
        session.Write(new RegisterGuestAccountWithToken(token));
    }

    private void explain(RegistrationCommand registration)
    {
        var (response, details) = (registration.Response, registration.ErrorDetails);
        var reason = details?.LocKey is { } key && L.Has(key) ? L.LT(key) : details?.Text ?? L.LT("error.checkNetwork");
        Status = RegistrationFailedErrorCode;
        ErrorMessage = L.LT("login.registration.error", response.Code, response.ErrorMessage, reason);
        ErrorInfoUrl = details?.InfoUrl ?? "";
    }
}
