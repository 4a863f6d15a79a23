using vrk.core.application;

namespace vrk.core.zarnServer.messages;

/// <summary>The messages with which the client begins a session, or goes on with one.</summary>
internal static class Outgoing
{
    /// <param name="countryCode">The locale of the client's texts.</param>
    /// <param name="clientVersion">The server refuses clients that are too old.</param>
    /// <param name="clientParameters">Facts about the client's machine. They can also replace the version.</param>
    public static object RequestSession(
        TextLocalization.Locale countryCode, string clientVersion, IEnumerable<KeyValuePair<string, string>> clientParameters)
    {
        var parameters = new OrderedDictionary<string, string>
        {
            ["clientVersion"] = clientVersion,
            ["clientPlatform"] = VRKApplication.platform.ToString(),
        };

        foreach (var (name, value) in clientParameters)
        {
            parameters[name] = value;
        }

        return message("RequestSession", new OrderedDictionary<string, object?>
        {
            ["connectionInfo"] = new OrderedDictionary<string, object?>
            {
                // Servers want one, and none of them reads it.
                ["hostName"] = "foo",
                ["countryCode"] = countryCode.ToString(),
                ["clientParameters"] = parameters,
            },
        });
    }

    public static object RequestLogin() => message("RequestLogin", null);

    /// <param name="session">What the server granted.</param>
    public static object ReconnectSession(string session) =>
        message("ReconnectSession", new Dictionary<string, object?> { ["session"] = session });

    public static object StartAuthentication(string authType) =>
        message("StartAuthentication", new Dictionary<string, object?> { ["authType"] = authType });

    private static OrderedDictionary<string, object?> message(string name, object? value) => new() { ["name"] = name, ["value"] = value };
}
