using System.Collections;
using vantrel.match.guidance;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow;

/// <summary>Does what the server wants beside the match, and is over when that is done.</summary>
[method: MessageCommandConstructor]
public sealed class RunClientActionCommand(RunClientAction message) : Command
{
    protected override IEnumerator execute() => ClientActionFactory.Create(null, message.ClientAction);
}
