using vantrel.data;

namespace vantrel.ui.links;

/// <summary>Gives the provider on its object the address that stands in the texts, which is that of the player's language.</summary>
public sealed class SetUpUrlData : Component
{
    /// <summary>The key of the address.</summary>
    [Authored]
    private string url = "";

    private ulong shownTexts;

    protected override void OnStarted() => setUp();

    protected override void OnFrame()
    {
        if (shownTexts != L.Version)
        {
            setUp();
        }
    }

    private void setUp()
    {
        shownTexts = L.Version;
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new UrlData(L.LT(url)));
    }
}
