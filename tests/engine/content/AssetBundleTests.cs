/*
 * Writes bundles with BundleWriter, opens them and loads from them, either through the bundle
 * itself or through the game's Resources, which also looks in the content folder. The tests follow
 * a bundle through its life: opening, being found in, hiding files of the folder, closing, and
 * being replaced by a next version. The helper open does the writing and opening, while Write from
 * the fixture fills the folder.
 */
using System.Text;
using vrk.engine.content;
using vrk.engine.storage;

namespace vrk.engine.tests.content;

public sealed class AssetBundleTests : ContentFixture
{
    private Resources resources => Game.Engine.Resources;

    [Fact]
    public void WhatLiesInABundle_FindsWhatLiesInOthersAndInTheFolder()
    {
        Write("plain/Row", "<Template><Row title='folder'/></Template>");
        // Asked for before the bundle is open: this miss must not be remembered, or the template
        // below would find no rows/Base.
        Assert.Null(resources.Load<Row>("rows/Base"));
        open("base", ("rows/Base.xml", "<Template><Row title='base'/></Template>"));
        var rows = open("rows", ("rows/Both.xml", """
            <Template><Object name="a"><Use template="rows/Base"/></Object><Use template="plain/Row"/></Template>
            """));

        var both = rows.Load<SceneObject>("rows/both")!;

        Assert.Empty(Faults);
        var found = new List<Row>();
        both.GetComponentsInChildren(found, includeInactive: true);
        // The order is that of the template: the child object's row, then the one used after it.
        Assert.Equal(["base", "folder"], found.Select(row => row.Title));
    }

    [Theory]
    [InlineData("ui/Rows/Row")]
    [InlineData("ui/rows/row")]
    [InlineData("ui/rows/row.xml")]
    [InlineData("row")]
    [InlineData("ROW.XML")]
    public void ABundle_IsAskedInAnyLetterCase(string name)
    {
        var bundle = open("b", ("ui/Rows/Row.xml", "<Template><Row title='here'/></Template>"), ("texts/en.json", "{}"));

        Assert.Equal("here", bundle.Load<Row>(name)!.Title);
        Assert.Equal("{}", bundle.Load<RawFile>("texts/EN.json")!.Text);
        // A folder's name is not the name of a file, though the last part of a path alone is
        // enough for one.
        Assert.Null(bundle.Load<Row>("rows"));
    }

    /// <summary>An update closes a bundle and opens its next version.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AClosedBundle_LeavesItsObjectsOrTakesThemAlong(bool unloads)
    {
        var old = open("b", ("Row.xml", "<Template><Row title='old'/></Template>"), ("Note.txt", "old"));
        var (row, note) = (old.Load<Row>("row")!, old.Load<RawFile>("note.txt")!);

        old.Unload(unloads);

        // Unload(false) leaves the loaded row and note alive, Unload(true) ends both. The bundle
        // itself is gone in either case.
        Assert.Equal((!unloads, !unloads), (row.Exists(), note.Exists()));
        Assert.False(old.Exists());
        Assert.Null(old.Load<Row>("row"));
        Assert.Null(resources.Load<Row>("Row"));

        // The same name means the same path, so this overwrites the closed bundle's file.
        var next = open("b", ("Row.xml", "<Template><Row title='new'/></Template>"), ("Note.txt", "new"));
        Assert.Equal(("new", "new"), (next.Load<Row>("row")!.Title, next.Load<RawFile>("note.txt")!.Text));
    }

    /// <summary>
    /// One user builds rows/Base into itself, the other only refers to it as a partner. Both lie in
    /// the folder, as does Outer, which reaches the bundle through User alone, so the renewal must
    /// pass through two steps.
    /// </summary>
    [Theory]
    [InlineData("<Template><Use template='rows/Base'/></Template>")]
    [InlineData("<Template><Row partner='rows/Base'/></Template>")]
    public void WhatUsesAnUpdatedBundle_IsMadeAnewToo(string user)
    {
        Write("plain/User", user);
        Write("plain/Outer", "<Template><Use template='plain/User'/></Template>");
        var old = open("b", ("rows/Base.xml", "<Template><Row title='old'/></Template>"));
        Assert.Equal("old", titleIn("plain/Outer"));

        // The old objects stay alive here, so a template kept from before would still show "old".
        old.Unload(unloadLoadedObjects: false);
        open("b", ("rows/Base.xml", "<Template><Row title='new'/></Template>"));

        Assert.Equal("new", titleIn("plain/Outer"));

        string titleIn(string name)
        {
            var rows = new List<Row>();
            resources.Load<SceneObject>(name)!.GetComponentsInChildren(rows, includeInactive: true);
            // A row with a partner has no title of its own, so the partner's is read. With Use,
            // the row is the bundle's own and has no partner.
            return rows[0].Partner is var partner && partner.Exists() ? partner.Title : rows[0].Title;
        }
    }

    [Fact]
    public void WhatABundleHid_IsFoundAgainOnceItIsClosed()
    {
        Write("plain/Row", "<Template><Row title='folder'/></Template>");
        // The bundle is asked ahead of the folder. Its empty template is found first and has no
        // Row, hence null rather than the folder's row.
        var bundle = open("b", ("plain/Row.xml", "<Template/>"));
        Assert.Null(resources.Load<Row>("plain/Row"));

        bundle.Unload(unloadLoadedObjects: true);

        Assert.Equal("folder", resources.Load<Row>("plain/Row")!.Title);
    }

    [Fact]
    public void ScenesInABundle_CanBeLoaded()
    {
        var bundle = open("b", ("scenes/Inn.xml", "<Scene><Object name='Fire'/></Scene>"), ("Row.xml", "<Template><Row/></Template>"));
        // The bare name is enough, without the bundle, the folder scenes/ or the ending.
        var load = Game.Engine.Scenes.Load("Inn");

        Game.RunFrames(2);

        Assert.Equal("Fire", load.Scene!.Roots[0].Object.Name);
        // Row.xml is a template and so is not listed.
        Assert.Equal(["scenes/Inn.xml"], bundle.Scenes);
    }

    [Fact]
    public void ADamagedBundle_DoesNotOpen()
    {
        var path = Path.Combine(Game.Host.DataFolder, "damaged");
        File.WriteAllText(path, "<html>");

        Assert.Throws<BundleException>(() => AssetBundle.Open(path));
    }

    /// <summary>
    /// Writes the files into a bundle in the data folder and opens it. A name used twice gives the
    /// same path, so the tests unload the old bundle before they write the next.
    /// </summary>
    private AssetBundle open(string name, params (string Path, string Content)[] files)
    {
        var path = Path.Combine(Game.Host.DataFolder, name);
        var writer = new BundleWriter();

        foreach (var (file, content) in files)
        {
            writer.Add(file, Encoding.UTF8.GetBytes(content));
        }

        writer.Write(path);
        return AssetBundle.Open(path);
    }
}
