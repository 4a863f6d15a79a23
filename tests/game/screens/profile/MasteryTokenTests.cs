/*
 * Checks that the month and the presence of a mastery token both follow from the end time in its
 * attribute. An end on the first of March names February, one on the 20th names March, and without
 * an end there is no token.
 */
using vantrel.profile.mastery;
using vrk.core.attributes;

namespace vantrel.tests.profile;

public sealed class MasteryTokenTests
{
    [Theory]
    [InlineData(null, "December", false)]
    [InlineData("2031-03-01", "February", true)]
    [InlineData("2031-03-20", "March", true)]
    public void Token_IsNamedByTheMonthThatItIsFor(string? end, string month, bool isThere)
    {
        using var game = new SignedInGame();
        // The Z fixes the time to UTC, so the milliseconds don't depend on the time zone of the
        // machine.
        var time = end is null
            ? (long?)null
            : DateTimeOffset.Parse($"{end}T00:00Z", System.Globalization.CultureInfo.InvariantCulture).ToUnixTimeMilliseconds();
        var token = new MasteryTokenData(new Attribute<long?>(0, time, time, null));
        Assert.Equal((month, isThere), (token.GetExpirationMonthString(), token.HaveMasteryToken));
    }
}
