namespace vantrel.packOpening;

/// <summary>Shows what the player can do once all packs are open: buy more, or go on.</summary>
public sealed class PackVisibility : VersionedView<IOpenPackModel>
{
    [Authored]
    private SceneObject buyPacksObject = null!;

    [Authored]
    private SceneObject continueObject = null!;

    protected override void OnStarted()
    {
        Model = Finder.FindOrThrow<OpenPacksController>().Model;
        base.OnStarted();
    }

    protected override void dirtyUpdate()
    {
        var isOver = Model!.OpenablePackCount == 0;
        buyPacksObject.SetActive(isOver && Model.ShowsBuyButton);
        continueObject.SetActive(isOver && !Model.ShowsBuyButton);
    }
}
