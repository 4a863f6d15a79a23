using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.flow.entities;
using vantrel.prefabs;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.flow;

/// <summary>
/// The base of the commands that show a named sequence. What is within it looks different by the names of all sequences around it.
/// </summary>
public abstract class ContextSequenceCommand(SequenceID id, string name, IReadOnlyList<Command> sequence)
    : SequenceCommand(sequence), IObserveContext, IReceivesInterrupt
{
    public SequenceID ID => id;

    /// <summary>What the server calls the sequence.</summary>
    public string Name => name;

    /// <summary>What the server says of it.</summary>
    public ReadOnlyAttributes? Attributes { get; set; }

    /// <summary>The situation in which its parts are shown.</summary>
    protected PrefabContext context { get; private set; }

    public void SetContext(PrefabContext existing)
    {
        context = configureContext(existing);

        for (var i = 0; i < Sequence.Count; i++)
        {
            (Sequence[i] as IObserveContext)?.SetContext(context);
        }
    }

    /// <summary>It won't go on, whatever it was doing.</summary>
    public void Interrupted()
    {
        foreach (var part in Sequence)
        {
            (part as IReceivesInterrupt)?.Interrupted();
        }

        interrupted();
        MarkCompleted();
    }

    public override string ToString() => $"{GetType().Name} for {string.Join(", ", Sequence)}";

    /// <summary>All that the server told does happen, whatever isn't shown of it or fails: later changes wait for it.</summary>
    protected sealed override IEnumerator execute()
    {
        var isInterrupted = true;

        try
        {
            foreach (var step in executeSequence())
            {
                yield return step;
            }

            isInterrupted = false;
        }
        finally
        {
            // Whatever was in the middle of something puts it right.
            for (var i = 0; isInterrupted && i < Sequence.Count; i++)
            {
                if (Sequence[i].Started)
                {
                    Sequence[i].Dispose();
                }
            }

            makeLeftOut(Sequence);
        }
    }

    /// <summary>Shows the sequence.</summary>
    protected abstract IEnumerator executeSequence();

    protected virtual PrefabContext configureContext(PrefabContext existing) =>
        existing.WithTags([name, .. Attributes?.GetAttribute(VantrelAttributes.VfxTags).Value ?? []]);

    protected virtual void interrupted()
    {
    }

    /// <summary>Has all changes be made that nobody will show.</summary>
    protected static void makeLeftOut(params IReadOnlyList<Command> parts)
    {
        for (var i = 0; i < parts.Count; i++)
        {
            var part = parts[i];

            if (part is TemporallyEnforcedCommand { Started: false } change)
            {
                change.MakeUnseen();
            }
            else if (part is EntityLikeToNewParentCommand { Started: false } likeness)
            {
                likeness.Drop();
            }
            else if (part is SequenceCommand { Started: false } sequence)
            {
                makeLeftOut(sequence.Sequence);
            }
        }
    }
}
