/*
 * Plays a heal or lifesteal through its serial base class, while prepare hands the Suppressed flag
 * to those parts that can take it, such as HealEffectCommand.
 */
using vantrel.match.flow;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.fights;

/// <summary>Somebody gets health.</summary>
[method: SequenceCommandConstructor("Heal")]
[method: SequenceCommandConstructor("LifestealSequence")]
public sealed class HealingSequence(SequenceID id, string name, IReadOnlyList<Command> sequence)
    : ContextSequenceSerialSequence(id, name, sequence), ISuppressableCommand
{
    public bool Suppressed { get; set; }

    protected override void prepare(Command part) => (part as ISuppressableCommand)?.Suppressed = Suppressed;
}
