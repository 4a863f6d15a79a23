/*
 * Checks StackEffects, which keeps entries of a source entity and the groups of targets it aims
 * at. The tests push entries under a StackID, then look at their parts, at a copy, at who aims at
 * whom, and at the Version that tells views to redraw. Entities are named by letters, which id
 * turns into EntityIDs.
 */
using vantrel.collection;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.tests.state;

public sealed class StackEffectsTests
{
    private readonly StackEffects stack = new();
    private readonly Dictionary<string, EntityID> ids = [];

    [Fact]
    public void EachPart_HasItsOwnTargets_AndEffectsAsFarAsThereAreAny()
    {
        // Two groups of targets but one effect: the second part is kept and its Effects are null.
        var entry = stack.PushStack(
            new StackID(Guid.NewGuid()), id("a"), [[id("b"), id("c")], [id("d")]], [new AbilityStackEffects { ResolveEffect = "heal" }]);
        Assert.Equal([id("b"), id("c"), id("d")], entry.Targets);
        Assert.Equal(["heal", null], entry.TargetedAbilities.Select(static ability => ability.Effects?.ResolveEffect));

        var copy = new StackEffects();
        Assert.Single(copy.InitializeFrom(stack).ToList());
        // The copy does not keep the groups apart: it has one part with the three targets and the
        // first effect.
        var part = Assert.Single(copy.GetStackEntry(entry.StackID)!.TargetedAbilities);
        Assert.Equal((3, "heal"), (part.Targets.Count, part.Effects!.ResolveEffect));
    }

    /// <summary>Who is aimed at knows of those who aim at them, and of those who aim at these.</summary>
    [Theory]
    [InlineData("a>b, c>a, d>c", "b", "a c")]
    [InlineData("a>b, b>a", "b", "a b")]
    [InlineData("a>a, b>a, b>a", "a", "b")]
    [InlineData("a>b c, d>c, e>d", "c", "a d e")]
    public void TargetingEntities_AreFoundInTwoSteps(string entries, string entity, string expected)
    {
        // An entry reads source>targets, so "a>b c" is one entry in which a aims at b and c in a
        // single group.
        foreach (var entry in entries.Split(", "))
        {
            stack.PushStack(new StackID(Guid.NewGuid()), id(entry.Split('>')[0]), [entry.Split('>')[1].Split(' ').Select(id)]);
        }

        var found = new List<EntityID>();
        // In "a>b, c>a, d>c" b is reached by a, then by c; d would be a third step. An entity may
        // find itself in the second step, but aiming directly at itself does not count, and a
        // source with two entries is found once. The order of the result is checked too.
        stack.GetTargetingEntitiesRecursive(id(entity), found);
        Assert.Equal(expected.Split(' ').Select(id), found);
    }

    /// <summary>Views follow the version.</summary>
    [Fact]
    public void Version_RisesWithWhatViewsMustShow()
    {
        var key = new StackID(Guid.NewGuid());
        var before = stack.Version;
        // Nothing is stored under the key yet, so there is nothing to modify and views need not
        // redraw.
        Assert.False(stack.ModifyStack(key, id("a"), []));
        Assert.Equal(before, stack.Version);

        stack.PushStack(key, id("a"), []);
        // Arguments are evaluated from left to right: the old version is passed first, then before
        // takes the new one for the checks below.
        Assert.NotEqual(before, before = stack.Version);
        Assert.Throws<ArgumentException>(() => stack.PushStack(key, id("b"), []));
        Assert.Equal(before, stack.Version);

        stack.RemoveStack(key);
        Assert.NotEqual(before, stack.Version);
    }

    /// <summary>
    /// The same name gives the same ID within a test. The assignment both stores the new ID and
    /// returns it.
    /// </summary>
    private EntityID id(string name) => ids.TryGetValue(name, out var known) ? known : ids[name] = new EntityID(Guid.NewGuid());
}
