/*
 * Checks which situations the tags of a template fit, each list being written as one text.
 */
using vantrel.prefabs;

namespace vantrel.tests.prefabs;

public sealed class PrefabContextTests
{
    /// <summary>
    /// "!Targeted" asks for the tag NonTargeted; the mere absence of Targeted is not enough. Case
    /// matters, and a template without tags fits.
    /// </summary>
    [Theory]
    [InlineData("Spell !Targeted", "Spell NonTargeted", true)]
    [InlineData("Spell !Targeted", "Spell Targeted", false)]
    [InlineData("Spell !Targeted", "Spell", false)]
    [InlineData("Spell", "spell", false)]
    [InlineData("", "Spell", true)]
    public void Template_FitsWhatItIsFor(string template, string situation, bool fits) =>
        Assert.Equal(fits, new MetaData(split(template)).IsMatch(split(situation)));

    private static string[] split(string tags) => tags.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
