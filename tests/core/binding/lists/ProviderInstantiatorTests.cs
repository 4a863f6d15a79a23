/*
 * Checks that a ProviderInstantiator keeps copies of the template Row in step with its list,
 * whether they are made and destroyed, lent by a pool or spread over several frames. For each
 * test, show writes a template List with the wanted settings and neighbours, copies it and sets
 * the shared list data as its model. The tests then change data, run frames and compare it with
 * what shown reads from the live children. Changes take effect in a frame, so each one needs a
 * RunFrame before it can be seen.
 */
using vrk.core.binding.lists;
using vrk.testing;

namespace vrk.core.tests.binding.lists;

public sealed class ProviderInstantiatorTests : IDisposable
{
    private const string template = "<Template><SubscriptionProvider/></Template>";

    private readonly HeadlessGame game = new();
    private readonly VersionedList<DataComposition> data = [];
    private readonly DataComposition a = new();
    private readonly DataComposition b = new();
    private readonly DataComposition c = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The same steps must give the same result for plain copies, pooled ones and staggered ones.
    /// Five instances per frame are more than the lists here need, so the staggered case is also
    /// done after one frame.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("", "<PooledSinglePrefabProvider prefab='Row' initialPoolSize='1' maxPoolSize='-1'/>")]
    [InlineData("useStaggeredInstantiation='true' maxInstancesPerFrame='5'", "")]
    public void Copies_FollowTheList(string settings, string pool)
    {
        var list = show(settings, pool);
        data.Set([a, b]);
        game.RunFrame();
        Assert.Equal([a, b], shown(list));
        var kept = list.Transform.GetChild(1);

        // The copy of what is gone must not push the new ones out of their places, not even in this frame.
        data.Set([b, c]);
        game.RunFrame();
        Assert.Equal([b, c], shown(list));
        // The copy of b stood at index 1 and must be moved to the front, not made again.
        Assert.Same(kept, list.Transform.GetChild(0));

        data.Set([c, b, a]);
        game.RunFrame();
        // Only which data is shown is compared here, not the order.
        Assert.Equal(3, shown(list).Intersect([a, b, c]).Count());

        data.Clear();
        game.RunFrame();
        Assert.Empty(shown(list));
    }

    [Fact]
    public void Copies_StandBehindTheirOlderSiblings()
    {
        // An offset of 1 leaves the first sibling in front, so the rows come between Header and
        // Footer.
        var list = show("siblingIndexOffset='1'", "", "<Object name='Header'/><Object name='Footer'/>");
        data.Set([a, b]);
        game.RunFrame();

        Assert.Equal(["Header", "Row", "Row", "Footer"], list.Transform.Children.ToArray().Select(child => child.Name));
    }

    [Fact]
    public void LongList_AppearsOverSeveralFrames()
    {
        var list = show("useStaggeredInstantiation='true' maxInstancesPerFrame='3' onInstantiateComplete='@done.Raise'", "<CompletionCount id='done'/>");
        data.Set(Enumerable.Range(0, 10).Select(_ => new DataComposition()).ToList());
        var counts = new List<(int, int)>();

        for (var i = 0; i < 5; i++)
        {
            game.RunFrame();
            counts.Add((shown(list).Count, list.GetComponent<CompletionCount>()!.Count));
        }

        // Ten rows at three per frame need four frames, the last for a single row. Completion is
        // raised in that frame and not again in the fifth.
        Assert.Equal([(3, 0), (6, 0), (9, 0), (10, 1), (10, 1)], counts);
    }

    [Fact]
    public void ChangeWhileAListAppears_IsTakenUp()
    {
        var list = show("useStaggeredInstantiation='true' maxInstancesPerFrame='1'", "");
        data.Set([a, b]);
        game.RunFrame();

        // Only the row for a exists by now. It has to go, and c must come before b although the
        // first run was not finished.
        data.Set([c, b]);
        game.RunFrames(3);

        Assert.Equal([c, b], shown(list));
    }

    [Fact]
    public void ListThatWasHiddenWhileItAppeared_AppearsInTheEnd()
    {
        var list = show("useStaggeredInstantiation='true' maxInstancesPerFrame='1'", "");
        data.Set([a, b, c]);
        game.RunFrame();

        // One of three rows exists when the list is hidden. Work that was cut off by this has to
        // be resumed when the list is shown again, which three frames at one row each allow for.
        list.SetActive(false);
        game.RunFrames(3);
        list.SetActive(true);
        game.RunFrames(3);

        Assert.Equal([a, b, c], shown(list));
    }

    [Fact]
    public void PooledCopy_ShowsTheDataThatItIsUsedForNext()
    {
        var list = show("", "<PooledSinglePrefabProvider prefab='Row' maxPoolSize='-1'/>");
        data.Set([a]);
        game.RunFrame();
        var copy = list.Transform.GetChild(0);

        // The copy that showed a is given back and lent again for b within this change, so it must
        // not hold on to its old data.
        data.Set([b]);
        game.RunFrame();

        Assert.Same(copy, list.Transform.GetChild(0));
        Assert.Equal([b], shown(list));
    }

    [Fact]
    public void ARowWhoseTemplateCannotBeChosen_CostsNoOther()
    {
        game.ExpectsErrors = true;
        var list = show("", "<FailingOnce template='Row'/>");
        data.Set([a, b, c]);
        game.RunFrame();
        // The exception for a costs only that row; the rows after it are still made in the same
        // frame.
        Assert.Equal([b, c], shown(list));
    }

    [Fact]
    public void RowThatWasNotLent_IsNotTakenBack()
    {
        game.ExpectsErrors = true;
        var list = show("", "<PooledSinglePrefabProvider prefab='Row'/>");

        // This provider was added to the game directly and never lent by the pool, so the pool has
        // to refuse it with an error.
        list.GetComponent<PooledPrefabProvider>()!.ReleasePrefabInstance(game.Add<SubscriptionProvider>("other"));

        Assert.Contains("Error: Tried to release a prefab instance other, which was not requested from this provider.", game.Log);
    }

    private static List<DataComposition?> shown(Component list)
    {
        var rows = new List<DataComposition?>();

        foreach (var child in list.Transform.Children)
        {
            // Pooled copies that are not in use may stay as inactive children, and destroyed ones
            // until they are removed. Neither counts as shown.
            if (child.Object is { ActiveSelf: true, MarkedForDestruction: false })
            {
                rows.Add(child.GetComponent<SubscriptionProvider>()!.Data);
            }
        }

        return rows;
    }

    /// <summary>
    /// The settings become attributes of the ProviderInstantiator, beside holds further components
    /// for the same object, and children its child objects. The model is set only on the finished
    /// copy, so each test decides with its first change of data what appears.
    /// </summary>
    private ProviderInstantiator show(string settings, string beside, string children = "")
    {
        game.Write("Row", template);
        File.WriteAllText(
            Path.Combine(game.Host.ContentFolder, "List.xml"),
            $"<Template><ProviderInstantiator defaultPrefab='Row' {settings}/>{beside}{children}</Template>");
        var list = game.Engine.Resources.Load<ProviderInstantiator>("List")!.Copy();
        list.Model = data;
        return list;
    }

    public sealed class FailingOnce : PrefabProvider
    {
        [Authored]
        private readonly SubscriptionProvider template = null!;

        private bool hasFailed;

        public override SubscriptionProvider? GetPrefabForData(DataComposition data)
        {
            if (!hasFailed)
            {
                // The flag must be set before the throw, or each later row would fail as well.
                hasFailed = true;
                throw new InvalidDataException("There is no template for this.");
            }

            return template;
        }
    }

    public sealed class CompletionCount : Component
    {
        public int Count { get; private set; }

        public void Raise() => Count++;
    }
}
