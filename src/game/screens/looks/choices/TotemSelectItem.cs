/*
 * Compares the row's archetype with the one in the parent provider's SelectedData when the row
 * gets its model. It only switches the toggle on, never off.
 */
using vrk.core.archetypes;
using vrk.core.data;
using vrk.engine.ui;

namespace vantrel.looks.choices;

/// <summary>Switches the toggle of the row on that is selected.</summary>
public sealed class TotemSelectItem : Subscriber<ArchetypeComponent>
{
    protected override void modelChanged()
    {
        if (SubscriptionProvider.GetParentProvider(this).Data
            ?.TryGetOne<SelectedData>()
            ?.Selected
            ?.TryGetOne<ArchetypeComponent>()?.ArchetypeID == Model!.ArchetypeID)
        {
            this.GetComponentOrThrow<Toggle>().IsOn = true;
        }
    }
}
