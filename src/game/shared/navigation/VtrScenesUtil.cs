using vrk.core.util;

namespace vantrel.navigation;

public static class VtrScenesUtil
{
    /// <summary>Where the player is; none for a scene that is no screen of the game.</summary>
    public static VtrScenes GetCurrentVtrScene() => EnumUtil.ParseOrDefault<VtrScenes>(Engine.Current.Scenes.Current.Name);
}
