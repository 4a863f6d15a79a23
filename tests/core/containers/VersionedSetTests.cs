/*
 * Checks that a VersionedSet takes one version step for a whole batch of changes and none for
 * calls that leave its members as they were. The table of changes is run against the set a, b, c,
 * and the version and the sorted members are compared afterwards. Two further tests cover removal
 * during enumeration and a read-only view over a set that still changes.
 */
namespace vrk.core.tests.containers;

public sealed class VersionedSetTests
{
    /// <summary>What happens to the set a, b, c, whether its version rises, and what it holds then.</summary>
    public static TheoryData<string, Action<VersionedSet<string>>, bool, string> Changes => new()
    {
        { "several changes fold", set => { set.Add("d"); set.Add("e"); }, true, "abcde" },
        { "add a member", set => Assert.False(set.Add("B")), false, "abc" },
        { "remove", set => Assert.True(set.Remove("A")), true, "bc" },
        { "remove a stranger", set => Assert.False(set.Remove("x")), false, "abc" },
        { "set the same members", set => Assert.False(set.Set("c", "b", "B", "a")), false, "abc" },
        { "set one less", set => Assert.True(set.Set("a", "b")), true, "ab" },
        { "set a part of itself", set => Assert.True(set.Set(set.Where(member => member != "b"))), true, "ac" },
        { "union with members", set => set.UnionWith(new VersionedSet<string>(["a", "b"])), false, "abc" },
        { "union", set => set.UnionWith(["a", "d"]), true, "abcd" },
        { "except strangers", set => set.ExceptWith(["x"]), false, "abc" },
        { "except", set => set.ExceptWith(["A"]), true, "bc" },
        { "intersect with more", set => set.IntersectWith(["a", "b", "c", "d"]), false, "abc" },
        { "intersect", set => set.IntersectWith(["a"]), true, "a" },
        { "clear", set => set.Clear(), true, "" },
    };

    [Theory]
    [MemberData(nameof(Changes), DisableDiscoveryEnumeration = true)]
    public void Version_StepsOnceWhenTheMembersChange(string change, Action<VersionedSet<string>> apply, bool steps, string members)
    {
        // The comparer ignores case, which several rows rely on: adding "B" finds "b" already
        // there, and removing "A" takes out "a".
        var set = new VersionedSet<string>(["a", "b", "c"], StringComparer.OrdinalIgnoreCase);

        apply(set);

        // The version is read only here, after the whole change, so it is 1 if nothing changed and
        // 2 however much did: adding "d" and "e" gives 2, not 3.
        Assert.True((steps ? 2ul : 1ul) == set.Version, change);
        Assert.Equal(members, string.Concat(set.Order()));
    }

    [Fact]
    public void Enumeration_FailsAfterARemoval()
    {
        var set = new VersionedSet<int>([1, 2, 3]);

        Assert.Throws<InvalidOperationException>(() =>
        {
            // With a set that tolerated removal, the loop would run to its end and the test would
            // fail for want of an exception.
            foreach (var member in set)
            {
                set.Remove(member);
            }
        });
    }

    [Fact]
    public void Views_ShowTheSameSetAndRefuseWrites()
    {
        var set = new VersionedSet<int>();
        // The view is made while the set is still empty, so the member and the version read below
        // can come only from the live set, not from a copy.
        var view = new ReadOnlyVersionedSet<int>(set.AsReadOnly);

        set.Add(1);

        Assert.Equal([1], view);
        Assert.Equal(2ul, view.Version);
        var refused = Assert.Throws<NotSupportedException>(() => ((ICollection<int>)view).Add(2));
        Assert.Equal("Write operations not supported.", refused.Message);
    }
}
