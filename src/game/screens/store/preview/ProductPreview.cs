using vantrel.context;
using vantrel.decks.select;
using vantrel.navigation;
using vrk.core.archetypes;

namespace vantrel.store.preview;

/// <summary>Has a product stand on the player's table in the place of what is theirs, with all that the store says about it.</summary>
public sealed class ProductPreview : Component
{
    [Authored]
    private SubscriptionProvider[] totem = [];

    [Authored]
    private SubscriptionProvider[] avatar = [];

    [Authored]
    private SubscriptionProvider[] board = [];

    /// <summary>Shows the product by itself.</summary>
    [Authored]
    private SubscriptionProvider product = null!;

    private ArchetypeID? shown;

    public void Event_ShowTotem() => show(of<SelectedTotem>()?.Totem, totem);

    public void Event_ShowAvatar() => show(of<SelectedPreviewAvatar>()?.AvatarID, avatar);

    public void Event_ShowPlaymatSkin() => show(of<SelectedPreviewPlaymatSkin>()?.ProductID, board);

    /// <summary>Leads back to where it is sold.</summary>
    public void Event_Leave() => CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(GoToStore.Back(GoToStore.ShopState.MainTotems, shown)));

    protected override void OnDestroyed() => ContextObjectUtil.CleanupContextObject(PreviewProductButton.ContextName, warnIfMissing: false);

    private static T? of<T>()
        where T : class => ContextObjectUtil.GetContextObjectByComponent<T>(PreviewProductButton.ContextName);

    private void show(ArchetypeID? id, SubscriptionProvider[] places)
    {
        if (id is null || !Archetypes.Find().TryGetArchetype(id, out var archetype))
        {
            return;
        }

        shown = id;
        product.Data = archetype;

        foreach (var place in places)
        {
            place.Data = archetype;
        }
    }
}
