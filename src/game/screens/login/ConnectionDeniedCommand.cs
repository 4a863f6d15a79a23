using System.Collections;
using vantrel.prompts;
using vrk.core.zarnServer.messages;

namespace vantrel.login;

/// <summary>Tells the player why the server doesn't let them play any more.</summary>
public sealed class ConnectionDeniedCommand(ConnectionDenied message) : Command
{
    protected override IEnumerator execute()
    {
        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application,
            new OkPrompt(message.Reason?.ID ?? "", "login.connectionerror.connectiondenied.header"),
            VantrelPromptDisplayData.UntilRead);
    }
}
