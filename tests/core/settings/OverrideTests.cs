/*
 * Checks that a temporary override replaces a setting's value and changes its version both when
 * set and when cleared, and that a batch of saves either merges into the stored settings or
 * replaces them.
 */
using vrk.core.settings;
using vrk.core.settings.serverSettings.save;

namespace vrk.core.tests.settings;

public sealed class OverrideTests
{
    /// <summary>Views look again only when the version has moved.</summary>
    [Fact]
    public void Setting_TakesAnotherValueForAWhile()
    {
        var speed = new ConstantSettingDefinition<int>(3).WithOverride();
        var before = speed.Get().Version;
        speed.SetOverride(5);
        Assert.Equal(5, (int)speed);
        Assert.NotEqual(before, speed.Get().Version);

        var during = speed.Get().Version;
        speed.ClearOverride();
        Assert.Equal(3, (int)speed);
        Assert.NotEqual(during, speed.Get().Version);
    }

    [Theory]
    [InlineData(false, "1=9 2=2 3=8")]
    [InlineData(true, "1=9 3=8")]
    public void SeveralSettings_AreChangedAtOnce_OrReplaceAll(bool all, string expected)
    {
        // Key 1 occurs twice and the later 9 wins over 7. SaveMany leaves the untouched key 2 in
        // place, while SaveAll drops it.
        KeyValuePair<int, int>[] changes = [new(1, 7), new(3, 8), new(1, 9)];
        var settings = new SortedDictionary<int, int> { [1] = 1, [2] = 2 };
        (all ? new SaveAll(changes) : new SaveMany(changes)).ApplyTo(settings);
        Assert.Equal(expected, string.Join(' ', settings.Select(static one => $"{one.Key}={one.Value}")));
    }
}
