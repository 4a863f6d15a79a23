using vrk.core.archetypes;
using vrk.engine.ui;
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Where a deck leaves the choice to the player's account, what the account has is shown.</summary>
public sealed class PlaymatCustomizerDefaultPreviewInjector : Subscriber
{
    [Authored]
    private PlaymatCustomizerController playmatCustomizerController = null!;

    /// <summary>There is nothing to choose several of then.</summary>
    [Authored]
    private Selectable? multiSelectionToggle;

    private bool handleDefaultDataChanged;

    protected override void dataChanged()
    {
        if (Data!.Has<ArchetypeComponent>())
        {
            // It is what the account has, unless the player has chosen it.
            setMultiSelection(!handleDefaultDataChanged);
            handleDefaultDataChanged = false;
        }
        else if (playmatCustomizerController.SelectedType is var kind
            and not SelectionType.DeckImages and not SelectionType.Uninitialized and not SelectionType.Emotes)
        {
            if (playmatCustomizerController.FindShown(kind)?.Composition is { } shown)
            {
                handleDefaultDataChanged = true;
                this.GetComponentOrThrow<SubscriptionProvider>().Data = shown;
            }
            else
            {
                Log.Error($"The account has nothing of the kind {kind} that this game knows.");
            }
        }
    }

    private void setMultiSelection(bool isPossible)
    {
        if (multiSelectionToggle.Exists())
        {
            multiSelectionToggle.Interactable = isPossible;
        }
    }
}
