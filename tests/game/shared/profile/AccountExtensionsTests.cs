/*
 * Checks what an account's attributes tell about its holder: whether they are a guest, whether
 * their screen name is temporary, and which cohort of an experiment they are in. The private make
 * builds an account from just the attributes that a test passes, so that leaving one out is a case
 * too. The cohort test also runs a headless game, because it counts the warnings in its log.
 */
using vantrel.cards.archetypes;
using vantrel.profile;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.ids;

namespace vantrel.tests.profile;

public sealed class AccountExtensionsTests
{
    [Theory]
    [InlineData(true, "guest_17", true, true)]
    [InlineData(true, "temp_17", true, true)]
    [InlineData(true, null, true, true)]
    [InlineData(true, "Ann", false, false)]
    [InlineData(null, "guest_17", false, true)]
    public void Guest_HasNeitherAnAccountNorANameOfTheirOwn(bool? isUnknown, string? name, bool isGuest, bool isNameGiven)
    {
        // A guest needs both the flag and a temporary name: "Ann" fails in spite of the flag,
        // "guest_17" fails where the flag is null. A null name counts as temporary.
        var account = make(VantrelAttributes.GuestAccount.Factory(isUnknown), VantrelAttributes.ScreenName.Factory(name));

        Assert.Equal((isGuest, isNameGiven), (account.IsGuest(), account.IsCurrentScreenNameTemp()));
    }

    [Fact]
    public void Player_IsInTheCohortThatTheirAccountNames()
    {
        using var game = new HeadlessGame();
        var (experiment, cohort) = (new ExperimentID(Guid.NewGuid()), new CohortID(Guid.NewGuid()));
        var account = make(
            VantrelAttributes.ABTestingCohorts.Factory(new Dictionary<ExperimentID, CohortID> { [experiment] = cohort }),
            VantrelAttributes.AchievementPoints.Factory(3),
            VantrelAttributes.ScreenName.Factory("Ann"));

        // The IDs are built anew from their text, so they must match by value and not by
        // reference.
        Assert.True(account.IsInABTestCohort(new ExperimentID($"{experiment}"), new CohortID($"{cohort}")));
        Assert.False(account.IsInABTestCohort(experiment, new CohortID(Guid.NewGuid())));
        Assert.False(make().IsInABTestCohort(experiment, cohort));

        // Under a key the cohort is read as a number, here 3. Text under the key, or a key that
        // the account lacks, gives 0, and the log must hold exactly two warnings for these two
        // lookups.
        Assert.Equal(3, account.GetABTestCohort(VantrelAttributes.AchievementPoints.Key));
        Assert.Equal(0, account.GetABTestCohort(VantrelAttributes.ScreenName.Key));
        Assert.Equal(0, account.GetABTestCohort(-1));
        Assert.Equal(2, game.Log.Count(static entry => entry.StartsWith("Warning", StringComparison.Ordinal)));
    }

    private static AccountComponent make(params BaseAttribute[] attributes) =>
        new(new AccountID(Guid.NewGuid()), new MutableAttributes(attributes), "ann");
}
