namespace vrk.platform.registration;

/// <summary>Makes an account for somebody who doesn't play yet.</summary>
public sealed class RegisterNewPlatformAccount(RegistrationRequest request, TextLocalization.Locale languageCode)
    : RegistrationCommand($"{request.PlatformUrl}/account/v1/{request.Client}/create")
{
    protected override object makeBody() => new OrderedDictionary<string, string>
    {
        ["FullName"] = request.Fullname,
        ["username"] = request.Username,
        ["password"] = request.Password,
        ["ScreenName"] = request.ScreenName,
        ["Language"] = languageCode.ToString(),
    };
}
