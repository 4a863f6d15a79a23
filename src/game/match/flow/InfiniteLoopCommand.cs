using System.Collections;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow;

/// <summary>Leaves a trace of rules that have gone wrong. The match goes on.</summary>
[method: MessageCommandConstructor]
public sealed class InfiniteLoopCommand(InfiniteLoopDetected message) : Command
{
    protected override IEnumerator execute()
    {
        Log.Error($"Gameplay detected an infinite logic loop for game {message.GameID}.");
        yield break;
    }
}
