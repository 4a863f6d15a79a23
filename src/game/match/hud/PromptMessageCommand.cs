using System.Collections;
using vantrel.match.messages;
using vrk.core.match.commands;

namespace vantrel.match.hud;

/// <summary>Shows what the server says, in place of what the player is asked. Something newer replaces it.</summary>
[method: MessageCommandConstructor]
public sealed class PromptMessageCommand(PromptMessage message) : Command
{
    private const float defaultDurationSecs = 2;

    protected override IEnumerator execute()
    {
        if (message.Message is { DisplayText: { Length: > 0 } text } && Finder.TryFind(out ContextualPromptRenderer? line))
        {
            var telling = line.StartTask(line.Tell(text, defaultDurationSecs));

            if (message.Blocking)
            {
                yield return telling;
            }
        }
    }
}
