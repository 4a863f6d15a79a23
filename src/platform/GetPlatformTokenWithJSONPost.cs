using vrk.core.networking;

namespace vrk.platform;

/// <summary>Asks for a token with a record.</summary>
/// <param name="authServerURL">The whole address that gives such tokens.</param>
/// <param name="jsonData">The record, which is sent as JSON.</param>
public class GetPlatformTokenWithJSONPost(string authServerURL, object jsonData) : GetPlatformTokenBase(authServerURL)
{
    protected override VrkWebRequestCommand generateHttpTokenRequest() => new SubmitWWWPostingJSON(authServerURL, jsonData);
}
