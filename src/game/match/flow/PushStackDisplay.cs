using System.Collections;
using vantrel.match.effects;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match.commands;

namespace vantrel.match.flow;

/// <summary>Something waits on the stack now, and the player sees at whom it is aimed.</summary>
[method: MessageCommandConstructor]
public sealed class PushStackDisplay(VantrelPushStackDisplay message) : Command
{
    protected override IEnumerator execute()
    {
        var entry = AnimationMatchData.Find().StackEffects.PushStack(message);
        return Finder.TryFind(out StackEffectManager? manager) ? manager.PushEffect(entry) : Array.Empty<object>().GetEnumerator();
    }
}
