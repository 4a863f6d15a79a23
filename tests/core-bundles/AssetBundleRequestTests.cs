/*
 * Checks how assets are looked up by name in an opened bundle, and what a bundle gives once it is
 * closed. Each test offers files under a bundle name, installs them, and then asks the resulting
 * request.
 */
using vrk.engine.content;

namespace vrk.core.bundles.tests;

public sealed class AssetBundleRequestTests : IDisposable
{
    private readonly ContentGame content = new();

    public void Dispose() => content.Dispose();

    /// <summary>The whole name wins over the end of another one.</summary>
    [Theory]
    [InlineData("ui/note.txt", "ui")]
    [InlineData("old/ui/note.txt", "old")]
    [InlineData("wrong/ui/note.txt", "old")]
    [InlineData("other.txt", "other")]
    [InlineData("deep/missing.txt", null)]
    public void Assets_AreFoundByTheirNames(string name, string? text)
    {
        // The order matters: "wrong/ui/note.txt" matches no whole name and gets "old", from the
        // first Note.txt offered. Names are asked in lower case, so letter case must not count.
        content.Offer("ui_1", [], ("old/ui/Note.txt", "old"), ("ui/Note.txt", "ui"), ("x/Other.txt", "other"));
        content.Install(1);
        var request = content.Open("ui_1");

        var found = request.Get<RawFile>(name);

        Assert.Equal(text, found.Exists() ? found.Text : null);
        // GetAll gives one asset even where two files share the ending, and an empty array instead
        // of null when there is none.
        Assert.Equal(text is null ? 0 : 1, request.GetAll<RawFile>(name)!.Length);
    }

    [Fact]
    public void Nothing_ComesOutOfAClosedBundle()
    {
        content.Offer("ui_1", [], ("note.txt", "a"));
        content.Install(1);
        // Unlike Open above, Download leaves the bundle closed, so lookups give null instead of
        // throwing.
        var request = content.Download("ui_1");

        Assert.Null(request.Get<RawFile>("note.txt"));
        Assert.Null(request.GetScenes());
        Assert.Throws<ArgumentException>(() => request.SetError(0, null));
    }
}
