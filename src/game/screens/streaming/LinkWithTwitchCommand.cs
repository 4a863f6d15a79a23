using vrk.core.streaming;
using System.Collections;
using vantrel.preferences;

namespace vantrel.streaming;

/// <summary>Has the player say to the account service who they are on the platform where they stream.</summary>
public sealed class LinkWithTwitchCommand(string b64AccountToken) : Command
{
    private const string COMPANYID = "q4kz8tmv2hc6sbyw0gdl3xraen5uoi";

    protected override IEnumerator execute()
    {
        TwitchProvider.DefaultLinkWithTwitchMethod(
            Prefs.Instance.StreamingPlatformURL.Get().Get(), COMPANYID, Prefs.Instance.TwitchAuthRedirectURLBase.Get().Get(), b64AccountToken);
        yield return Pause.Seconds(2);
    }
}
