namespace vantrel.navigation;

/// <summary>The game's screens.</summary>
public enum VtrScenes
{
    NONE = 0,
    Login = 18,
    Main = 20,
    BundleLoader = 43,
    DynamicContentScene = 45,
}
