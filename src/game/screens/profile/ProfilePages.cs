using vantrel.navigation;

namespace vantrel.profile;

/// <summary>Shows one page of the profile at a time. To add one, name its object here; links lead to it by the object's name.</summary>
public sealed class ProfilePages : VersionedView<ProfilePage>
{
    /// <summary>The first one shows where nobody says which.</summary>
    [Authored]
    private SceneObject[] pages = [];

    public void Show(string page) => Model!.Open = page;

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = ProfilePage.Find();
    }

    protected override void dirtyUpdate()
    {
        var open = pages[Math.Max(0, Array.FindIndex(pages, page => page.Name == Model!.Open))];
        Model!.Open = open.Name;

        foreach (var page in pages)
        {
            page.SetActive(page == open);
        }
    }
}
