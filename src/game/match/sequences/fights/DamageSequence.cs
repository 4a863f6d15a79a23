/*
 * Plays the parts of a hit in order, waiting for ordinary parts but not for nested hits, deaths
 * and heals. The constructor picks the first damage effect and hands it the entities that get
 * death info in the same sequence. FightSequence may edit that list before it starts the hit, to
 * move a death to a later blow.
 */
using System.Collections;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.messages;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.fights;

/// <summary>A hit with all that comes of it. What it sets off plays on beside.</summary>
public sealed class DamageSequence : ContextSequenceCommand, ISuppressableCommand
{
    private const string suppressed = "SuppressDamageSequence";

    private readonly DamageEffectCommand? hit;

    [SequenceCommandConstructor("Damage")]
    [SequenceCommandConstructor(suppressed)]
    public DamageSequence(SequenceID id, string name, IReadOnlyList<Command> sequence)
        : base(id, name, sequence)
    {
        Suppressed = name == suppressed;
        hit = sequence.OfType<DamageEffectCommand>().FirstOrDefault();
        hit?.Dying.AddRange(sequence.OfType<ModifyAttribute>().Where(static change => change.IsDeathInfo).Select(static change => change.EntityID));
    }

    /// <summary>Null if the server has told nothing of it.</summary>
    public DamageEffect? Damage => hit?.Effect;

    /// <summary>Who dies of it.</summary>
    public List<EntityID> DyingEntityIDs => hit?.Dying ?? [];

    public bool Suppressed { get; set; }

    protected override IEnumerator executeSequence()
    {
        // The flag is handed on just before each part starts, so a change to Suppressed still
        // reaches the parts not yet begun.
        foreach (var part in Sequence)
        {
            (part as ISuppressableCommand)?.Suppressed = Suppressed;

            if (part is DamageSequence or Death or HealingSequence)
            {
                // Nothing is yielded here, so the next part follows at once and this sequence can
                // end before the nested one does.
                CommandUtil.Execute(part);
                continue;
            }

            while (part.MoveNextOrLog())
            {
                yield return part.Current;
            }
        }
    }
}
