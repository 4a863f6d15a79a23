/*
 * Applies server messages about entities directly to the shown match. Each sealed command holds
 * one message and overrides apply, which execute calls with the Entities taken from
 * EntitiesProvider. MessageCommands creates the commands, finding each by the type of its
 * constructor's single parameter.
 */
using System.Collections;
using vrk.core.match.messages;

namespace vrk.core.match.commands;

/// <summary>
/// Has what the server says of a thing in a match happen at once. Games that show it have commands of their own, which take the place of
/// these.
/// </summary>
public abstract class EntityMessageCommand : Command
{
    protected sealed override IEnumerator execute()
    {
        // Throws if the provider hasn't been initialized with a match yet.
        apply(Finder.FindOrThrow<EntitiesProvider>().Entities);
        // Makes this an iterator that ends without waiting. The change therefore happens when the
        // command is first advanced, not when execute is called.
        yield break;
    }

    protected abstract void apply(Entities match);
}

[method: MessageCommandConstructor]
public sealed class AttributeModifiedCommand(AttributeModified message) : EntityMessageCommand
{
    protected override void apply(Entities match) => match.ModifyAttribute(message.EntityID!, message.Attribute);
}

[method: MessageCommandConstructor]
public sealed class AttributeRemovedCommand(AttributeRemoved message) : EntityMessageCommand
{
    protected override void apply(Entities match) => match.RemoveAttribute(message.EntityID!, message.AttributeName);
}

[method: MessageCommandConstructor]
public sealed class AttributesResetCommand(AttributesReset message) : EntityMessageCommand
{
    protected override void apply(Entities match) => match.ResetAttributes(message.EntityID!);
}

[method: MessageCommandConstructor]
public sealed class EntityAddedCommand(EntityAdded message) : EntityMessageCommand
{
    /// <summary>
    /// Unlike the entity's ID, owner and parent may be null here and are passed on as they are.
    /// </summary>
    protected override void apply(Entities match) => match.Add(message.EntityID!, message.OwningPlayerID, message.ParentEntityID);
}

[method: MessageCommandConstructor]
public sealed class EntityDestroyedCommand(EntityDestroyed message) : EntityMessageCommand
{
    protected override void apply(Entities match) => match.Remove(message.EntityID!);
}

[method: MessageCommandConstructor]
public sealed class EntityIntroducedCommand(EntityIntroduced message) : EntityMessageCommand
{
    protected override void apply(Entities match) => match.Introduce(message.EntityID!, message.EntityName!, message.AttributeMap!);
}
