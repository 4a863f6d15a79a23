using vrk.core.account.messages;
using vrk.core.device;

namespace vrk.platform.registration;

/// <summary>Makes an account of the guest who plays. They keep all that they have.</summary>
/// <param name="request">What they want.</param>
/// <param name="allowAccountMerge">Whether they may go on with an account that they have already.</param>
/// <param name="languageCode">Their language.</param>
public sealed class RegisterGuestPlatformAccount(RegistrationRequest request, bool allowAccountMerge, TextLocalization.Locale languageCode)
    : RegistrationCommand($"{request.PlatformUrl}/account/v1/{request.Client}/registerGuestAccount")
{
    /// <summary>The account; null without one.</summary>
    public GuestAccountInfo? Result { get; private set; }

    /// <summary>The same as it came.</summary>
    public string? ResultString { get; private set; }

    protected override object makeBody() => new GuestInformation
    {
        UniqueID = InstallationSecret.ReadForGuest(),
        Data = new GuestInformation.AccountData
        {
            FullName = request.Fullname,
            Username = request.Username,
            Password = request.Password,
            ScreenName = request.ScreenName,
            Language = languageCode.ToString(),
            AllowMerge = allowAccountMerge,
        },
        GuestAccountToken = SessionProvider.Find().Session.Authentication?.Success?.SupplementaryInfo,
    };

    protected override void take(string answer) => (Result, ResultString) = (JSON.Deserialize<GuestAccountInfo>(answer), answer);
}
