using vrk.core.networking;

namespace vrk.platform;

/// <summary>Asks for a token with a form.</summary>
/// <param name="authServerURL">The whole address that gives such tokens.</param>
/// <param name="fields">The names and values, in order.</param>
public class GetPlatformTokenWithForm(string authServerURL, params (string Name, string Value)[] fields) : GetPlatformTokenBase(authServerURL)
{
    protected override VrkWebRequestCommand generateHttpTokenRequest() =>
        new HttpPostRequest(authServerURL, new FormUrlEncodedContent(fields.Select(static field => KeyValuePair.Create(field.Name, field.Value))));
}
