using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.hud;

/// <summary>Shows the way into the player's market, as soon as there is anything in it or a card opens it. From then on it stays.</summary>
public sealed class MarketButtonAvailable : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private SceneObject marketButton = null!;

    [Authored]
    private bool allowVisible = true;

    private Attribute<bool?>? disabled;
    private bool wasVisible;

    protected override ulong version => base.version + Versions.Of(disabled) + Versions.Of(allowVisible);

    /// <summary>Hides it for a while.</summary>
    public void Event_SetAllowVisible(bool isAllowed) => allowVisible = isAllowed;

    protected override void dataChanged()
    {
        base.dataChanged();
        (disabled, wasVisible) = (Model?.GetAttribute(VantrelAttributes.Disabled), false);
    }

    protected override void dirtyUpdate()
    {
        wasVisible |= allowVisible && (disabled?.Value is { } isDisabled ? !isDisabled : Model!.Children.Count > 0);
        marketButton.SetActive(allowVisible && wasVisible);
    }
}
