using System.Collections;
using vantrel.match.emotes;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow;

/// <summary>Does what the server wants beside the match.</summary>
[method: MessageCommandConstructor]
public sealed class RunClientActionCommand(RunClientAction message) : Command
{
    protected override IEnumerator execute() => message.ClientAction switch
    {
        VantrelSpecialEmote emote => new VantrelSpecialEmoteCommand(emote),
        _ => Array.Empty<object>().GetEnumerator(),
    };
}
