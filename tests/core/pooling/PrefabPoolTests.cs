/*
 * Tests pools that lend copies of a template and take them back, and a group that picks the pool
 * by template. A copy moves between two parents: spares holds the inactive ones, and whoever
 * requests a copy becomes its parent until the release. The tests read the pool's state from those
 * parents, from the active flags and from the statistics text. Destruction is checked after a
 * frame of the headless game, which each test has for itself.
 */
using vrk.core.pooling;
using vrk.testing;

namespace vrk.core.tests.pooling;

public sealed class PrefabPoolTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Transform spares = new SceneObject("spares").Transform;
    private readonly Transform screen = new SceneObject("screen").Transform;
    private readonly Transform template = new SceneObject("template").Transform;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Copy_IsActiveWhileItIsLent_AndReused()
    {
        var initialized = 0;
        var pool = new PrefabPool<Transform>(_ => initialized++, template, spares, preloadCount: 2);
        // Preloading makes both copies at once, inactive under spares, and runs the initializer
        // once for each. The count stays at 2 below, because lending a spare again doesn't
        // initialize it anew.
        Assert.Equal((2, 2, false), (spares.ChildCount, initialized, spares.GetChild(0).Object.ActiveSelf));

        var copy = pool.Request(screen);
        Assert.Equal((screen, true), (copy.Parent, copy.Object.ActiveInHierarchy));

        pool.Release(copy);
        Assert.Equal((spares, false), (copy.Parent, copy.Object.ActiveSelf));
        Assert.Same(copy, pool.Request(screen));
        Assert.Equal(2, initialized);
        Assert.Equal("template spawned:1, unspawned:1", pool.GetStatistics());
    }

    [Fact]
    public void Scene_CanSayHowManySparesThereAre()
    {
        game.Write("Spark", "<Template/>");
        var holder = game.Build<Holder>("<Holder><Sparks prefab='Spark' initialPoolSize='2' maxPoolSize='3'/></Holder>");
        Assert.Equal("Spark spawned:0, unspawned:2", holder.Sparks.CreatePrefabPool(spares).GetStatistics());
    }

    [Fact]
    public void DestroyedSpares_AreNeverLent()
    {
        var pool = new PrefabPool<Transform>(template, spares, preloadCount: 2);
        spares.GetChild(0).Object.DestroyNow();
        // DestroyNow takes the first spare out of the children at once, so index 0 is the second
        // spare here. That one is only marked by Destroy, and the request comes before the frame
        // that removes it, so the pool has to notice both kinds.
        spares.GetChild(0).Object.Destroy();

        var copy = pool.Request(screen);
        game.RunFrame();

        Assert.True(copy.Exists());
        Assert.Equal(1, screen.ChildCount);
    }

    [Fact]
    public void CopyThatFindsNoRoom_IsDestroyed()
    {
        // With room for no spares, a request still makes a copy, but the release has nowhere to
        // keep it.
        var pool = new PrefabPool<Transform>(template, spares, maxSize: 0);
        var copy = pool.Request(screen);

        pool.Release(copy);
        game.RunFrame();

        Assert.False(copy.Exists());
    }

    [Fact]
    public void TemplateWithoutAPool_IsCopiedAndDestroyed()
    {
        var other = new SceneObject("other").Transform;
        var pool = new PrefabPool<Transform>(template, spares);
        // Both pools have the same template. The first one listed serves it: the released copy
        // comes back from pool, not from the one that had a spare preloaded.
        var group = new PrefabPoolGroup<Transform>([pool, new PrefabPool<Transform>(template, screen, preloadCount: 1)]);

        var pooled = group.Request(template, screen);
        group.Release(template, pooled);
        Assert.Same(pooled, pool.Request());

        var fresh = group.Request(other, screen);
        group.Release(other, fresh);
        game.RunFrame();
        Assert.False(fresh.Exists());
    }

    public sealed class Holder : Component
    {
        [Authored]
        public UniversalPrefabPoolDef Sparks = new();
    }
}
