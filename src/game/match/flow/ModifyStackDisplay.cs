/*
 * Retargets an entry that already waits on the stack, found by the key in the message. Its body
 * runs whole when execute is called, and the returned enumerator decides how long the command
 * lasts.
 */
using System.Collections;
using vantrel.match.effects;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match.commands;

namespace vantrel.match.flow;

/// <summary>What waits on the stack is aimed at somebody else now.</summary>
[method: MessageCommandConstructor]
public sealed class ModifyStackDisplay(VantrelModifyStackDisplay message) : Command
{
    protected override IEnumerator execute()
    {
        var stack = AnimationMatchData.Find().StackEffects;

        if (stack.GetStackEntry(message.Key!) is not { } entry)
        {
            Log.Info("ModifyStackDisplay with invalid stack key!");
        }
        else if (Finder.TryFind(out StackEffectManager? manager))
        {
            return manager.ModifyEffect(entry, message);
        }
        else
        {
            // With no manager to show the change, the stack data is updated directly and the
            // command ends at once.
            stack.ModifyStack(message);
        }

        return Array.Empty<object>().GetEnumerator();
    }
}
