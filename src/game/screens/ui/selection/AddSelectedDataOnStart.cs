using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Sees to it that a provider's data can tell what is selected, for the rows below it.</summary>
public sealed class AddSelectedDataOnStart : Component
{
    [Authored]
    private SubscriptionProvider? provider;

    protected override void OnStarted()
    {
        if (!provider.Exists())
        {
            return;
        }

        if (provider.Data is not { } data)
        {
            provider.Data = new DataComposition(new SelectedData());
        }
        else if (data.TryGetOne<SelectedData>() is null)
        {
            data.Add(new SelectedData());
        }
    }
}
