/*
 * Reads the active archetype's Disabled attribute on each dirtyUpdate and sends the result to one
 * event and its opposite to the other, so both fire every time. A null value counts as enabled.
 */
using vantrel.cards.archetypes;
using vantrel.decks.model;

namespace vantrel.cards.stacks;

/// <summary>Tells whether a card is out of use at the moment.</summary>
public sealed class RenderArchetypeStackDisabled : VersionedSubscriber<ArchetypeStack>
{
    [Authored]
    private SceneEvent<bool> onStackDisabled = new();

    [Authored]
    private SceneEvent<bool> onStackEnabled = new();

    protected override void dirtyUpdate()
    {
        var isDisabled = Model!.ActiveArchetype.GetAttribute(VantrelAttributes.Disabled).Value == true;
        onStackDisabled.Invoke(isDisabled);
        onStackEnabled.Invoke(!isDisabled);
    }
}
