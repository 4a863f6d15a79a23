/*
 * Takes an entry off the stack and then ends its effect on screen, if there is a manager to show
 * it. A key without an entry changes nothing.
 */
using System.Collections;
using vantrel.match.effects;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match.commands;

namespace vantrel.match.flow;

/// <summary>What waited on the stack happens, or has come to nothing.</summary>
[method: MessageCommandConstructor]
public sealed class RemoveStackDisplay(VantrelRemoveStackDisplay message) : Command
{
    protected override IEnumerator execute()
    {
        var stack = AnimationMatchData.Find().StackEffects;

        if (stack.GetStackEntry(message.Key!) is { } entry)
        {
            stack.RemoveStack(entry.StackID);

            if (Finder.TryFind(out StackEffectManager? manager))
            {
                if (!message.Fizzle)
                {
                    // The command lasts as long as this enumerator. A fizzled entry instead has
                    // its effect terminated, and the command ends at once.
                    return manager.RemoveEffect(entry);
                }

                manager.TerminateEffect(entry);
            }
        }

        return Array.Empty<object>().GetEnumerator();
    }
}
