/*
 * Checks how SessionOptions reads the texts granted by the server, and what it falls back on when
 * a text is missing or unreadable. Each case grants its texts, proves that nothing can be read
 * before the session connects, then connects and compares.
 */
using vantrel.login;

namespace vantrel.tests.login;

public sealed class SessionOptionsTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly SessionOptions options;

    public SessionOptionsTests()
    {
        session = game.AddService<FakeSession>();
        options = session.Object.AddComponent<SessionOptions>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The buffer arrives in milliseconds, so 90000 gives 90 seconds. Words, fractions, numbers too
    /// large and missing values lead to 1800 seconds and 3 days; "1" and "yes" do not count as
    /// true.
    /// </summary>
    [Theory]
    [InlineData("90000", "7", "True", 90, 7, true)]
    [InlineData("soon", "2.5", "1", 1800, 3, false)]
    [InlineData("99999999999999999", "99999999999", "yes", 1800, 3, false)]
    [InlineData(null, null, null, 1800, 3, false)]
    public void WhatTheServerSaid_CountsIfItCanBeRead(
        string? buffer, string? days, string? validation, int expectedSeconds, int expectedDays, bool isValidated)
    {
        grant("leaderboardBuffer", buffer);
        grant("daysBetweenThemeDeckGrants", days);
        grant("deckValidationEnabled", validation);
        Assert.Throws<InvalidOperationException>(() => options.LeaderboardBuffer);

        session.Connect();

        Assert.Equal(TimeSpan.FromSeconds(expectedSeconds), options.LeaderboardBuffer);
        Assert.Equal(TimeSpan.FromDays(expectedDays), options.TimeBetweenThemeDeckGrants);
        Assert.Equal(isValidated, options.DeckValidationEnabled);
    }

    private void grant(string name, string? value)
    {
        // A null leaves the name out altogether, which is a different case from granting an
        // unreadable text.
        if (value is not null)
        {
            session.Granted[name] = value;
        }
    }
}
