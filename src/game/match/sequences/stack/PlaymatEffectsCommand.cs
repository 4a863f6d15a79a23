/*
 * Turns each PlaymatEffect of the message into a TargetedEffectCommand of its own and runs them
 * all through one StaggeredMoveV2 with no delay between them.
 */
using System.Collections;
using vantrel.match.messages;
using vrk.core.match.commands;

namespace vantrel.match.sequences.stack;

/// <summary>An ability reaches all that it touches at once.</summary>
[method: MessageCommandConstructor]
public sealed class PlaymatEffectsCommand(PlaymatEffects message) : Command
{
    protected override IEnumerator execute() =>
        new StaggeredMoveV2([.. message.Effects.OfType<PlaymatEffect>().Select(static effect => new TargetedEffectCommand(effect))], delay: 0);
}
