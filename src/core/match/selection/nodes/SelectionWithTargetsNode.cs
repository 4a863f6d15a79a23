/*
 * Lets the player pick one entity and then walks the target steps that belong to it. The
 * constructor builds these steps for each entity in advance. With IgnoreFirst the entity isn't
 * asked for: entering the node selects the only one and moves on at once.
 */
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player chooses an entity, and then what it is aimed at.</summary>
public sealed class SelectionWithTargetsNode : OneEntitySelection<TargetInfoNode?>, IIgnoreFirst
{
    private readonly SelectionWithTargetsRequired message;

    public SelectionWithTargetsNode(SelectionWithTargetsRequired message, ISelectionNodeFactory factory)
        : base(message, factory, message.Forced, message.TargetType, message.TargetPreferences)
    {
        this.message = message;

        foreach (var (entity, steps) in message.TargetMap)
        {
            TargetInfoNode? first = null;

            // Steps that aren't Selected are dropped. From an unselected step, X and Y, X becomes
            // first and Y goes into others. An entity without any keeps a null entry, so Select
            // still accepts it.
            if (steps.Where(static step => step.Selected).ToArray() is [var next, .. var others])
            {
                // Going back is barred only if the entity is both forced and skipped, since the
                // root would then just move forward again. Later steps in the chain may always go
                // back.
                first = factory.GetSelection(next, mayCancel: !(message.Forced && message.IgnoreFirst), this, this, others);
                children.Add(first);
            }

            nextSteps.Add(entity, first);
        }
    }

    /// <summary>Whose ability asks for it.</summary>
    public EntityID? SourceID => message.SourceID;

    public bool IgnoreFirst => message.IgnoreFirst;

    public IReadOnlyDictionary<string, object?> GetSelectionParams => message.Params;

    public override void Select(EntityID entity)
    {
        if (!nextSteps.ContainsKey(entity))
        {
            throw new InvalidOperationException("Attempted to select an entity that does not exist.");
        }

        base.Select(entity);
    }

    protected override void enter(bool fromCancel)
    {
        if (!message.IgnoreFirst)
        {
            return;
        }

        if (fromCancel && MayCancel)
        {
            // There is nothing to see here, so whoever comes back declines.
            Cancel();
        }
        else if (AvailableSelections is [var only])
        {
            // Select must come first, as Advance throws while the node is unsatisfied. This
            // happens inside Enter, so Start moves on to the step reached.
            Select(only);
            Advance();
        }
        else
        {
            throw new InvalidOperationException("Ignore first is only valid if there was only one selection available!");
        }
    }

    /// <summary>
    /// Without exactly one chosen entity, null is sent in its place; cancelled isn't read.
    /// </summary>
    protected override object getResponseMessage(bool cancelled) =>
        Outgoing.SelectionWithTargets(message, PreviousSelections is [var chosen] ? chosen : null, getResponses());
}
