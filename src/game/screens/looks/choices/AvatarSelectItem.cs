using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.looks.choices;

/// <summary>Tells a row at the beginning whether it is the selected one.</summary>
public sealed class AvatarSelectItem : Subscriber<ArchetypeComponent>
{
    /// <summary>That of the list.</summary>
    [Authored]
    private SubscriptionProvider? selectedDataProvider;

    [Authored]
    private SceneEvent onSelectedAtStart = new();

    protected override void modelChanged()
    {
        var list = selectedDataProvider.Exists() ? selectedDataProvider : SubscriptionProvider.GetParentProvider(this);

        if (list.Data?.TryGetOne<SelectedData>()?.Selected?.TryGetOne<ArchetypeComponent>()?.ArchetypeID == Model!.ArchetypeID)
        {
            onSelectedAtStart.Invoke();
        }
    }
}
