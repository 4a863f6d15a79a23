using vantrel.preferences;
using vrk.platform;

namespace vantrel.login;

/// <summary>The way to this game's account service.</summary>
public sealed class VantrelPlatformProvider : PlatformProvider
{
    /// <summary>For a player who is signed in.</summary>
    /// <inheritdoc cref="PlatformProvider.ChangePassword(string, string, string, Action{bool, string?}?)"/>
    public StepTask ChangePassword(string oldPassword, string newPassword, Action<bool, string?>? callback = null)
    {
        var account = Token?.AccountID ?? throw new InvalidOperationException("Nobody is signed in.");
        string service = Prefs.Instance.PlatformAuthURL;
        return ChangePassword($"{service}/account/v2/{account}/changePassword", oldPassword, newPassword, callback);
    }
}
