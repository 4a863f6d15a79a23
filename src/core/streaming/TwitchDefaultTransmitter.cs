using System.Collections;
using vrk.core.networking;

namespace vrk.core.streaming;

/// <summary>Sends what viewers see to the service behind the overlay. What is lost comes with the next change.</summary>
/// <param name="url">Where that service is.</param>
/// <param name="data">What they see.</param>
/// <param name="twitchID">Whose stream it is.</param>
/// <param name="b64AccountToken">Proves that to the service.</param>
public sealed class TwitchDefaultTransmitter(string url, object data, string? twitchID, string b64AccountToken) : Command
{
    protected override IEnumerator execute()
    {
        yield return new SubmitWWWPostingJSON($"{url}{twitchID}?accountToken={Uri.EscapeDataString(b64AccountToken)}", data);
    }
}
