using vantrel.cards.data;
using vantrel.navigation;

namespace vantrel.input;

/// <summary>The same for a card: only what would be played or picked at once has to be held.</summary>
public sealed class EventsForGamepadCardSubmitBehavior : EventsForDelayedButtonAction
{
    [Authored]
    private bool useConfirmationOnDraftScene = true;

    private bool submitConfirmationFeatureState = true;
    private SubscriptionProvider? provider;

    public bool CardIsCurrentlyPlayable
    {
        get;
        set
        {
            field = value;
            tell();
        }
    }

    /// <summary>Counts from the next change on.</summary>
    public void Event_FeatureStateChange(bool isOn) => submitConfirmationFeatureState = isOn;

    protected override void OnStarted()
    {
        provider = Object.GetComponentInParents<SubscriptionProvider>();
        base.OnStarted();
    }

    protected override bool shouldConfirmationBeRequired() => submitConfirmationFeatureState && VtrScenesUtil.GetCurrentVtrScene() switch
    {
        VtrScenes.Draft => useConfirmationOnDraftScene,
        VtrScenes.Playmat or VtrScenes.MatchQueue =>
            provider.Exists() && provider.Data?.TryGetOne<CustomChoiceSelectionData>() is { } answer ? answer.Selectable : CardIsCurrentlyPlayable,
        _ => false,
    };
}
