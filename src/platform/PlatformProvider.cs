using System.Collections;
using System.Runtime.CompilerServices;
using vrk.core.networking;

namespace vrk.platform;

/// <summary>The way to the account service. The player's token outlives scenes and restarts of the game, until it is cleared.</summary>
public class PlatformProvider : Component
{
    private static readonly PerGame<StrongBox<PlatformToken?>> token =
        new(static () => new(PlatformToken.FromCommandLine()), outlivesRestart: true);

    /// <summary>Null while nobody has one. The first one can come from the command line.</summary>
    public static PlatformToken? Token
    {
        get => token.Value.Value;
        set => token.Value.Value = value;
    }

    /// <summary>The token as JSON; "null" without one.</summary>
    public static string TokenString => JsonHelper.Serialize(Token);

    public static void SetToken(PlatformToken? newToken) => Token = newToken;

    public static void ClearToken() => Token = null;

    /// <summary>Replaces the token, or clears it if the service refuses.</summary>
    public StepTask GetToken(string authServerURL, string username, string password, Action<ApiStatus, AuthResponseError?>? callback = null) =>
        StartTask(getToken(new GetPlatformToken(authServerURL, username, password), callback));

    /// <inheritdoc cref="GetToken"/>
    public StepTask GetGuestToken(string authServerURL, string uniqueDeviceIdentifier, Action<ApiStatus, AuthResponseError?>? callback = null) =>
        StartTask(getToken(new GetGuestPlatformToken(authServerURL, uniqueDeviceIdentifier), callback));

    /// <inheritdoc cref="GetToken"/>
    public StepTask GetGooglePlayToken(
        string authServerURL,
        string gpID,
        string gpToken,
        string gpName,
        string uniqueDeviceIdentifier,
        Action<ApiStatus, AuthResponseError?>? callback = null) =>
        StartTask(getToken(new GetGooglePlayPlatformToken(authServerURL, gpID, gpToken, gpName, uniqueDeviceIdentifier), callback));

    /// <param name="apiUrl">The account's own address.</param>
    /// <param name="oldPassword">As a proof.</param>
    /// <param name="newPassword">The one that counts from now on.</param>
    /// <param name="callback">Gets whether it worked, and otherwise the service's reason, which is the key of a text.</param>
    public StepTask ChangePassword(string apiUrl, string oldPassword, string newPassword, Action<bool, string?>? callback = null) =>
        StartTask(request(
            new SubmitWWWPostingJSON(apiUrl, new OrderedDictionary<string, object?>
            {
                ["token"] = Token,
                ["old_password"] = oldPassword,
                ["new_password"] = newPassword,
            }),
            "Password change error",
            callback));

    /// <param name="apiUrl">The address with the player's name in it.</param>
    /// <param name="callback">As in <see cref="ChangePassword"/>.</param>
    public StepTask ForgotPassword(string apiUrl, Action<bool, string?>? callback = null) =>
        StartTask(request(new HttpGetRequest(apiUrl), "Error sending forgot-password request", callback));

    private static IEnumerator getToken(GetPlatformTokenBase command, Action<ApiStatus, AuthResponseError?>? callback)
    {
        foreach (var step in command)
        {
            yield return step;
        }

        SetToken(command.PlatformToken);
        callback?.Invoke((ApiStatus)command.ResponseCode, command.ResponseError);
    }

    private static IEnumerator request(VrkWebRequestCommand command, string complaint, Action<bool, string?>? callback)
    {
        foreach (var step in command)
        {
            yield return step;
        }

        var response = command.Response;

        if (!response.Success)
        {
            Log.Error($"{complaint}: '{response.ErrorMessage}'; text: '{response.Text}'");
        }

        callback?.Invoke(response.Success, response.Success ? null : response.Text);
    }
}
