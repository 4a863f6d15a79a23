using System.Collections;
using vantrel.prefabs;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>Something like a card flies to a place, and isn't seen any more once it is there.</summary>
public sealed class EntityLikeToNewParentCommand : Command
{
    private readonly MaterializeEntityCommand coming;

    [MessageCommandConstructor]
    public EntityLikeToNewParentCommand(EntityLikeToNewParent message)
    {
        coming = new MaterializeEntityCommand(new MaterializeEntity(message.EntityLike!, message.NewParent));
        coming.SetContext(new PrefabContext(["EntityLikeToNewParent"]));
    }

    /// <summary>Nothing of it will be seen. Since it is no real card, nothing has changed then.</summary>
    public void Drop()
    {
        TemporallyEnforcedCommandQueue.Find().Remove(coming);

        // It may have come already, and wait to go on from there.
        coming.OnRemoved();
    }

    protected override IEnumerator execute()
    {
        try
        {
            while (coming.MoveNextOrLog())
            {
                yield return coming.Current;
            }
        }
        finally
        {
            Drop();

            if (coming.Entity is { Parent: { } place } shown)
            {
                place.RemoveChild(shown);
            }
        }
    }
}
