/*
 * Reacts only when the current offer changes: it first removes the copy made for the previous
 * offer, then makes a new one if the offer names an entity to retarget. The copy becomes the
 * drag's Asker, which DraggedCard falls back to, so the player aims from it while holding nothing
 * else.
 */
using vantrel.cards.archetypes;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.display;

/// <summary>The player gives a spell another target: they aim with a copy of it, which lies on the stack.</summary>
public sealed class HandleRetargetSelection : Component
{
    private ClickAndDrag drag = null!;
    private Selection selection = null!;
    private ISelectionRoot? lastSelectionOffer;
    private EntityComponent? copy;

    private static VantrelEntities? match => AnimationMatchData.Find().Entities;

    protected override void OnStarted() => (drag, selection) = (Finder.FindOrThrow<ClickAndDrag>(), Selection.Get());

    protected override void OnFrame()
    {
        if (selection.CurrentOffer == lastSelectionOffer)
        {
            return;
        }

        lastSelectionOffer = selection.CurrentOffer;

        // Asker is reset only along with a copy made here; otherwise it is left alone.
        if (copy is not null)
        {
            match?.Remove(copy.EntityID);
            drag.Asker = copy = null;
        }

        // Without targets, a RetargetedEntityID or a matching entity in the match, no copy is
        // made.
        if (lastSelectionOffer is SelectionWithTargetsNode targets
            && targets.GetSelectionParams.GetValueOrDefault("RetargetedEntityID") is string id
            && match?.Find(new EntityID(id)) is { } spell)
        {
            drag.Asker = copy = addCopy(match, spell, match.Stack!);
        }
    }

    private static EntityComponent addCopy(VantrelEntities match, EntityComponent original, EntityComponent parent)
    {
        var copy = match.Add(EntityID.MakeUp(), match.Player2.Player!.OwningPlayerID, parent.EntityID);
        copy.Add(new CopiedAttributeData(original, VantrelAttributes.ControllingPlayer));
        match.Introduce(copy.EntityID, original.EntityName!, new MutableAttributes(original).AsReadOnly);
        // Set last, so that Player2 controls the copy whoever controls the original.
        copy.SetAttribute(VantrelAttributes.ControllingPlayer, match.Player2.Player.EntityID);

        // Each child is copied under the new parent: a spell with two childless children yields
        // three new entities.
        foreach (var child in original.Children.ToArray())
        {
            addCopy(match, child, copy);
        }

        return copy;
    }
}
