/*
 * Requests that the entity held by the SubscriptionProvider on its object be shown at this
 * object's transform, with the display mode and enlargement settings authored here. The provider
 * is read anew at each update, so other data is picked up without a notification; while it has
 * none, nothing is requested.
 */
using vantrel.match.views;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.match.board;

/// <summary>Shows what the provider on its object has, such as a player, where the object is.</summary>
public sealed class EntityPositionRequester : BoardRequester
{
    private SubscriptionProvider provider = null!;

    [Authored]
    public DisplayMode Mode { get; set; } = DisplayMode.Simple;

    [Authored]
    public bool ShowEntity { get; set; }

    protected override void awake() => provider = this.GetComponentOrThrow<SubscriptionProvider>();

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (provider.Data is not { } entity)
        {
            return;
        }

        setVisibility(cards, entity, new GlobalTransform(Transform), ShowEntity);
        var configuration = (VantrelConfiguration)getConfig(cards, entity);
        configuration.Mode = Mode;
        applyMOZConfig(configuration.MOZConfig!);
    }
}
