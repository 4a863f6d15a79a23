using vantrel.context;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.profile;
using vrk.core.archetypes;

namespace vantrel.store.preview;

/// <summary>Shows a look that the store sells on the player's own table. What can't stand there has no such button.</summary>
public sealed class PreviewProductButton : Subscriber<ProductData>
{
    public const string ContextName = "ProductPreviewContext";

    [Authored]
    private SceneObject button = null!;

    public void Event_Show()
    {
        if (kindOf(Model!) is not { } kind)
        {
            return;
        }

        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        var (context, id) = (ContextObjectUtil.CreateContextObject(ContextName), Model!.ArchetypeID);
        context.Add(kind switch
        {
            GoToProductPreviewer.ProductType.Totem => new SelectedTotem { Totem = id },
            GoToProductPreviewer.ProductType.Avatar => new SelectedPreviewAvatar(id, id),
            _ => new SelectedPreviewPlaymatSkin(id),
        });
        CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new GoToProductPreviewer(kind)));
    }

    /// <summary>On the screens that have the table it stands there already.</summary>
    protected override void modelChanged() =>
        button.SetActive(kindOf(Model!) is not null
            && VtrScenesUtil.GetCurrentVtrScene() is not (VtrScenes.ProductPreviewer or VtrScenes.Profile or VtrScenes.DeckBuilder));

    private static GoToProductPreviewer.ProductType? kindOf(ProductData product) => product switch
    {
        { ProductType: ProductTypes.Collectibles } => GoToProductPreviewer.ProductType.Totem,
        { ProductType: ProductTypes.CollectibleBases } => GoToProductPreviewer.ProductType.PlaymatSkin,
        _ when product.Has<AvatarData>() => GoToProductPreviewer.ProductType.Avatar,
        _ => null,
    };
}

/// <summary>A portrait that the player looks at.</summary>
/// <param name="productID">What the store sells.</param>
/// <param name="avatarID">What the player gets.</param>
public sealed class SelectedPreviewAvatar(ArchetypeID productID, ArchetypeID avatarID) : DataComponent
{
    public ArchetypeID ProductID => productID;

    public ArchetypeID AvatarID => avatarID;
}

/// <summary>A board that the player looks at.</summary>
public sealed class SelectedPreviewPlaymatSkin(ArchetypeID productID) : DataComponent
{
    public ArchetypeID ProductID => productID;
}
