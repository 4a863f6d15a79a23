using System.Collections;
using vantrel.match.flow;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences;

/// <summary>Shows all parts side by side. Of some sequences, such as a first hand that comes, each begins a little later than the one before.</summary>
[method: SequenceCommandConstructor("AbilitySequence")]
[method: SequenceCommandConstructor("ParallelSequence")]
[method: SequenceCommandConstructor("StaggeredSequence")]
[method: SequenceCommandConstructor("PreMulligan")]
public class ParallelSequence(SequenceID id, string name, IReadOnlyList<Command> sequence) : ContextSequenceCommand(id, name, sequence)
{
    /// <summary>In which the last one has begun, in seconds.</summary>
    private const float MAX_DURATION = 3;

    private float delay => Name is "AbilitySequence" or "ParallelSequence" ? 0
        : Math.Min(MAX_DURATION / Math.Max(1, Sequence.Count), StaggeredMoveV2.DEFAULT_STAGGER_DELAY);

    protected override IEnumerator executeSequence() => new StaggeredMoveV2(Sequence, delay);
}
