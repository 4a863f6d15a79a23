/*
 * Checks that results of Versions.Of can be added up without a replaced part going unnoticed.
 * Plain versions would not do: if a part at version 5 gives way to one at 3, two changes elsewhere
 * bring the sum back to its old value.
 */
using vrk.testing;

namespace vrk.core.tests.containers;

public sealed class VersionsTests
{
    /// <summary>Such as when another deck is selected, which has changed less often than the one before.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(5, 3)]
    public void ReplacedPart_ShowsInASum_HoweverMuchTheRestHasRisen(int changes, int changesOfOther)
    {
        using var game = new HeadlessGame();
        VersionedValue<int> selection = new(), one = changed(changes), other = changed(changesOfOther);
        var before = selection.Version + Versions.Of(one);

        // The version of selection runs from 0 to 9 here, so plain versions would meet the old sum
        // in some pass, such as at 2 for the row 5, 3.
        for (var i = 1; i <= 10; i++)
        {
            Assert.NotEqual(before, selection.Version + Versions.Of(other));
            Assert.NotEqual(before, selection.Version + Versions.Of<VersionedValue<int>>(null));
            selection.Value = i;
        }
    }

    [Fact]
    public void ReadingChangesNothing()
    {
        using var game = new HeadlessGame();
        var model = changed(3);
        var before = Versions.Of(model);
        Assert.Equal(before, Versions.Of(model));
        model.Value = -1;
        Assert.Equal(before + 1, Versions.Of(model));
    }

    /// <summary>Such as when a friend is invited just as the match ends.</summary>
    [Fact]
    public void TwoFacts_ThatChangePlaces_ShowInASum()
    {
        var (one, other) = (true, false);
        var before = Versions.Of(one) + Versions.Of(other);
        (one, other) = (other, one);
        // Addition ignores order, so numbers that depended on true and false alone would give
        // equal sums here.
        Assert.NotEqual(before, Versions.Of(one) + Versions.Of(other));
    }

    private static VersionedValue<int> changed(int times)
    {
        var value = new VersionedValue<int>();

        // Counting starts at 1 because writing 0 over the default would be no change; the version
        // thus equals times.
        for (var i = 1; i <= times; i++)
        {
            value.Value = i;
        }

        return value;
    }
}
