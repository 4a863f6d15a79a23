using vrk.core.application;

namespace vrk.core.ui;

/// <summary>Lets scene events open web pages in the player's browser.</summary>
public class WebURL : Component
{
    public void OpenURL(string url) => VRKApplication.OpenURL(url);

    /// <param name="key">The text under it is the address, so that players of each language get their own page.</param>
    public void OpenURLLocalized(string key) => OpenURL(L.LT(key));
}
