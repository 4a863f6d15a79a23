/*
 * Checks the two ways of finding a service: Finder, which looks among tagged objects and holds on
 * to its answer, and GameManagers, which knows the managers on its own object. The tests switch,
 * destroy and reload objects between lookups to show when an answer is kept and when it is sought
 * anew. The order in which services are added matters, since the first suitable one wins.
 */
using vrk.testing;

namespace vrk.core.tests.services;

public sealed class FinderTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void FirstTaggedService_IsTheAnswer_WhileItsObjectIsActive()
    {
        game.Add<Clockwork>("untagged");
        var first = add("first");
        var second = add("second");
        // Switches off only the component. Its object stays active, and that is what counts for
        // the lookup.
        first.Enabled = false;

        Assert.Same(first, Finder.FindOrThrow<Clockwork>());
        Assert.Same(first, Finder.TryFind<ITicks>());

        first.SetActive(false);
        Assert.Same(second, Finder.TryFind<Clockwork>());

        first.SetActive(true);
        // The answer found last is kept while it is usable, so the first service does not come
        // back merely because it is active again.
        Assert.Same(second, Finder.TryFind<Clockwork>());

        second.Object.DestroyNow();
        Assert.Same(first, Finder.TryFind<Clockwork>());

        first.Object.DestroyNow();
        Assert.False(Finder.TryFind(out Clockwork? none));
        Assert.Null(none);
        Assert.Equal(
            "Could not find Clockwork", Assert.Throws<MissingServiceException>(() => Finder.FindOrThrow<Clockwork>()).Message);
    }

    [Theory]
    [InlineData(LoadMode.Single)]
    [InlineData(LoadMode.Additive)]
    public void EverySceneLoad_FindsServicesAfresh(LoadMode mode)
    {
        var first = add("first");
        var second = add("second");
        // Both objects must outlive the load in either mode, or there would be no choice left to
        // make after it.
        game.Engine.Scenes.Keep(first.Object);
        game.Engine.Scenes.Keep(second.Object);
        first.SetActive(false);
        Assert.Same(second, Finder.TryFind<Clockwork>());
        first.SetActive(true);

        game.Engine.Scenes.Source = new EmptyScenes();
        game.Engine.Scenes.Load("next", mode);
        game.RunFrame();

        // Without the load the answer would still be the second service, as it was found before
        // the first became active again.
        Assert.Same(first, Finder.TryFind<Clockwork>());
    }

    [Fact]
    public void ManagersAreFoundByAnyType_UntilTheApplicationQuits()
    {
        game.ExpectsErrors = true;
        Assert.StartsWith("GameManager not found.", Assert.Throws<InvalidOperationException>(GameManagers.Get).Message);

        var root = new SceneObject("main");
        // The object stays inactive until all its components are on it, so that the managers are
        // gathered with the duplicate already in place.
        root.SetActive(false);
        var first = root.AddComponent<Clockwork>();
        root.AddComponent<Clockwork>();
        root.AddComponent<GameManagers>();
        root.AddComponent<PersistOnLoad>();
        root.SetActive(true);

        Assert.Equal(["Error: Duplicate GameManager for type: Clockwork"], game.Log);
        Assert.Same(first, GameManagers.GetMgr<ITicks>());
        // The test sets no tag on this object, unlike add, and still Finder reaches the manager.
        Assert.Same(first, Finder.TryFind<Clockwork>());
        Assert.Equal(
            "Could not find GameManager of type Engine",
            Assert.Throws<InvalidOperationException>(() => GameManagers.GetMgr<Engine>()).Message);

        game.Engine.Scenes.Source = new EmptyScenes();
        game.Engine.Scenes.Load("next");
        game.RunFrame();
        Assert.Same(first, GameManagers.GetMgr<Clockwork>());

        GameManagers.Get().HandleApplicationQuit();
        // After quitting, a missing manager is no longer an error: the lookup gives null where it
        // threw before, so that late callers can go on.
        Assert.Null(GameManagers.GetMgr<Clockwork>());
        Assert.False(GameManagers.TryGetMgr(out ITicks? _));
    }

    /// <summary>
    /// The tag is what makes the service visible to Finder; compare the untagged one in the first
    /// test.
    /// </summary>
    private Clockwork add(string name)
    {
        var service = game.Add<Clockwork>(name);
        service.Object.Tag = Finder.TAG;
        return service;
    }

    private interface ITicks;

    private sealed class Clockwork : Component, ITicks, IGameManager;
}
