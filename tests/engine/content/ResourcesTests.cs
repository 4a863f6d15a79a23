/*
 * Checks how Resources turns names into templates, assets and scenes: one name gives one shared
 * thing until it is unloaded, and a miss gives null and one warning. Content is written through
 * the fixture and loaded directly, or ahead of use by operations. Those are finished by settle,
 * which runs frames until they are done. Nothing is compared with the disk afterwards; the tests
 * look at identity, names and the log.
 */
using System.Runtime.CompilerServices;
using vrk.engine.content;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.engine.tests.content;

public sealed class ResourcesTests : ContentFixture
{
    private Resources resources => Game.Engine.Resources;

    [Fact]
    public void OneNameIsOneThing_InEveryFormThatIsAskedFor()
    {
        Write("ui/Row", "<Template><Row title='a'/></Template>");

        var row = resources.Load<Row>("ui/Row")!;

        // An interface, the component's class and the object all lead to the same template, not to
        // one per type.
        Assert.Same(row, resources.Load<IRow>("ui/Row"));
        Assert.Same(row.Object, resources.Load<SceneObject>("ui/Row"));
        Assert.Equal("Row", row.Name);
        Assert.True(row.Copy().ActiveAndEnabled);
    }

    [Fact]
    public void MissingName_GivesNothing_AndOneWarning()
    {
        Write("ui/Row", "<Template><Row title='a'/></Template>");

        // Asked three times, each name is warned of once. The second name would lead out of the
        // content folder to no file there, and gets no suggestion.
        for (var i = 0; i < 3; i++)
        {
            Assert.Null(resources.Load<SceneObject>("ui/Rwo"));
            Assert.Null(resources.Load<Table>("../ui/Row"));
        }

        Assert.Equal(["Warning: There is no template \"ui/Rwo\". Did you mean \"ui/Row\"?", "Warning: There is no Table \"../ui/Row\"."], Game.Log);
    }

    [Fact]
    public void WhatMayBeMissing_IsAskedForInSilence()
    {
        Write("ui/Row", "<Template><Row title='a'/></Template>");

        Assert.Null(resources.TryLoad<Table>("ui/Row"));
        Assert.Null(resources.TryLoad<Row>("ui/Rwo"));
        Assert.Empty(Game.Log);

        // The silent miss above must not use up the warning. As the file exists, the message says
        // what it lacks instead of calling it missing.
        Assert.Null(resources.Load<Table>("ui/Row"));
        Assert.Equal(["Warning: \"ui/Row\" has no Table."], Game.Log);
    }

    [Fact]
    public void Folder_IsLoadedWhole()
    {
        foreach (var name in new[] { "rows/b", "rows/a/x", "rows", "rowsets/c" })
        {
            Write(name, "<Template><Row title='a'/></Template>");
        }

        Write("rows/table", "<Table/>");

        // Includes the template called rows itself, then the folder's in order of path: a/x before
        // b. "rowsets/c" only starts with the same letters, and the table has no Row.
        Assert.Equal(["rows", "x", "b"], resources.LoadAll<Row>("rows").Select(static row => row.Name));
    }

    [Fact]
    public void DataAssets_ReferToEachOtherAndToTemplates()
    {
        Write("data/first", "<Table next='data/second'><Entries><Entry key='a' row='ui/Row'/><Entry key='b'/></Entries></Table>");
        Write("data/second", "<Table next='data/first'/>");
        Write("ui/Row", "<Template><Row title='a'/><Reader table='data/first'/></Template>");

        var table = resources.Load<Table>("data/first")!;

        Assert.Equal("data/first", table.Name);
        // The two tables refer to each other, so loading must not go round in circles, nor make a
        // second copy of the first.
        Assert.Same(table, table.Next!.Next);
        Assert.Equal(["a", "b"], table.Entries.Select(entry => entry.Key));
        // Copying a template copies its components, but the asset they refer to stays shared.
        Assert.Same(table, table.Entries[0].Row!.Copy().GetComponent<Reader>()!.Table);
        Assert.Empty(Faults);
    }

    [Fact]
    public void Material_IsSharedByCopies()
    {
        Write("grey", "<Material amount='1'/>");
        var panel = Template("<Template><Panel material='grey'/></Template>").GetComponent<Panel>()!;

        Assert.Same(resources.Load<Material>("grey"), panel.Copy().Material);
    }

    [Fact]
    public void TemplatesMayReferToEachOther()
    {
        Write("a", "<Template><Row title='a' partner='b'/></Template>");
        Write("b", "<Template><Row title='b' partner='a'/><Use template='a'/></Template>");

        var a = resources.Load<Row>("a")!;

        Assert.Same(a, a.Partner!.Partner);
        // The a used inside b is a copy, yet its partner is b's own row: a reference to a template
        // by name leads to the template itself.
        Assert.Same(a.Partner, a.Partner.Transform.GetChild(0).GetComponent<Row>()!.Partner);
    }

    [Fact]
    public void Scenes_LoadByName_AndABrokenOneEndsNothing()
    {
        Write("scenes/Home", "<Scene><Object tag='x'><Row title='home'/></Object><Object><Gone/></Object></Scene>");
        Write("scenes/Broken", "<Scene><Object>");
        Game.ExpectsErrors = true;

        var home = Game.Engine.Scenes.Load("Home");
        var broken = Game.Engine.Scenes.Load("Broken", LoadMode.Additive);
        Game.RunFrames(3);

        // The object with the unknown component is still a root, only without that component,
        // hence two.
        Assert.Equal((2, "home"), (home.Scene!.Roots.Length, home.Scene.Roots[0].GetComponent<Row>()!.Title));
        // A scene that can't be read ends its operation without a scene, so whoever waits for it
        // is not left waiting.
        Assert.True(broken.IsDone);
        Assert.Null(broken.Scene);
    }

    [Fact]
    public void OtherKinds_AreReadByTheirEnding_AheadOfUseToo()
    {
        // Registers a reader for two endings. Its exception becomes a fault that names the file,
        // and the load gives null.
        resources.AddKind(content => content.Length == 0 ? throw new InvalidDataException("empty") : new Sound { Length = content.Length }, ".loud", ".soft");
        File.WriteAllText(Path.Combine(Game.Host.ContentFolder, "bang.soft"), "12345");
        File.WriteAllText(Path.Combine(Game.Host.ContentFolder, "hush.soft"), "");

        var load = resources.LoadAsync<Sound>("bang");
        // Asked for before the first load is settled: both must end with the same asset, as must
        // the plain Load later.
        var second = resources.LoadAsync<Sound>("bang");
        var bad = resources.LoadAsync<Sound>("hush");
        settle(load, second, bad);

        Assert.Equal(("bang", 5), (load.Result!.Name, load.Result.Length));
        Assert.Same(load.Result, second.Result);
        Assert.Same(load.Result, resources.Load<Sound>("bang"));
        // With its ending the name gives the file's raw content, even though another kind reads
        // that ending.
        Assert.Equal("12345", resources.Load<RawFile>("bang.soft")!.Text);
        Assert.Null(bad.Result);
        Assert.Equal(["hush.soft: empty"], Faults);
    }

    /// <summary>Once it has them, a scene asks for no file any more.</summary>
    [Fact]
    public void NeedsOfAScene_AreLoadedAheadOfIt()
    {
        Write("scenes/home", "<Scene><Use template='ui/Box'/></Scene>");
        Write("ui/Box", "<Template><Row rows='ui/Cell'/></Template>");
        Write("ui/Cell", "<Template><Row title='a'/></Template>");
        var needs = resources.LoadNeedsAsync("scenes/home");
        settle(needs);
        // With the folder gone, the scene can only come from what was loaded ahead, its own file
        // included.
        Directory.Delete(Game.Host.ContentFolder, recursive: true);

        var home = Game.Engine.Scenes.Load("home");
        settle(home);

        // The result is a single thing, the one that Rows refers to. Keeping it keeps that
        // reference whole.
        Assert.Same(Assert.Single(needs.Result!), Assert.Single(home.Scene!.Roots[0].GetComponent<Row>()!.Rows));
    }

    [Fact]
    public void UnloadedThing_IsMissing_AndComesAnew()
    {
        Write("ui/Row", "<Template><Row title='a'/></Template>");
        Write("table", "<Table/>");
        var row = resources.Load<Row>("ui/Row");
        var table = resources.Load<Table>("table")!;

        resources.Unload(row);
        resources.Unload(table);

        Assert.False(row.Exists());
        // The asset is told of its unloading, and exactly once.
        Assert.Equal((false, 1), (table.Exists(), table.Unloads));
        Assert.True(resources.Load<Row>("ui/Row").Exists());
        Assert.NotSame(table, resources.Load<Table>("table"));
    }

    [Fact]
    public void UnloadUnused_KeepsWhatIsReferredTo()
    {
        Write("kept", "<Template tag='x'><Row title='kept'/></Template>");
        Write("lost", "<Template tag='x'><Row title='lost'/></Template>");
        var kept = resources.Load<Row>("kept")!;
        // Held only weakly, so this test doesn't keep it alive. The variable kept is read again
        // below and so remains a reference.
        var lost = loadWeakly("lost");

        settle(resources.UnloadUnused());

        Assert.Same(kept, resources.Load<Row>("kept"));
        Assert.False(lost.TryGetTarget(out _));
    }

    [Fact]
    public void Sources_AreAskedInOrder()
    {
        Write("a", "<Template><Row title='folder'/></Template>");
        var other = Directory.CreateDirectory(Path.Combine(Game.Host.DataFolder, "other")).FullName;
        File.WriteAllText(Path.Combine(other, "a.xml"), "<Template><Row title='other'/></Template>");
        File.WriteAllText(Path.Combine(other, "b.xml"), "<Template><Row title='other'/></Template>");
        // Asked for before its source is there: the miss must not be remembered.
        Assert.Null(resources.Load<Row>("b"));

        // Add returns a new collection, so the result has to be assigned. The new source comes
        // last: "a" still comes from the first folder, "b" from this one.
        resources.Sources = resources.Sources.Add(new FolderSource(other));

        Assert.Equal(("folder", "other"), (resources.Load<Row>("a")!.Title, resources.Load<Row>("b")!.Title));
    }

    // In a method of its own, so that nothing on the test's stack refers to the template.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference<Row> loadWeakly(string name) => new(resources.Load<Row>(name)!);

    /// <summary>
    /// Runs a frame before each look at the operations, as loads may need frames to finish. It
    /// waits until the last of them is done.
    /// </summary>
    private void settle(params Operation[] operations) => Patience.WaitFor(() =>
    {
        Game.Engine.RunFrame(0);
        return Array.TrueForAll(operations, static operation => operation.IsDone);
    });

    /// <summary>
    /// Its length is that of the content read, so 5 shows that "12345" arrived.
    /// </summary>
    private sealed class Sound : Asset
    {
        public int Length { get; init; }
    }
}
