using System.Collections;
using vantrel.match.state;
using vrk.core.commands;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow;

/// <summary>Shows that it is somebody else's turn.</summary>
[method: MessageCommandConstructor]
public sealed class ActivePlayer(ActivePlayerSet message) : Command
{
    protected override IEnumerator execute()
    {
        AnimationMatchData.Find().ActivePlayer.Value = message.AccountID;
        yield break;
    }
}
