using vantrel.navigation;

namespace vantrel.store;

/// <summary>Leads to a part of the store, unless the present screen has the player stay.</summary>
public sealed class GoToStoreButton : Component, IWayToScreen
{
    [Authored]
    private GoToStore.ShopState state;

    public string? Feature => ScreenFeature.Of(VtrScenes.Store);

    public void Go() => CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new GoToStore(state)));
}
