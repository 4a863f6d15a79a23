/*
 * Checks that MatchSettings takes the opponent from participantData: the entry whose AccountID
 * differs from that of the signed-in account, wherever it stands in the list.
 */
using vantrel.match.state;
using vrk.core.account;

namespace vantrel.match.tests.state;

public sealed class MatchSettingsTests
{
    /// <summary>Some servers name both players, in any order.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Opponent_IsWhoeverIsNotThePlayer(bool isPlayerFirst)
    {
        using var game = new SignedInGame();
        var own = $$"""{"AccountID":"{{AccountProvider.Find().Account.AccountID}}","Username":"Ann","Image":"idol"}""";
        const string other = """{"AccountID":"0b0e7bfa-6c0b-4a55-8f0e-1f3a0a3c4d5e","Username":"Ben","Image":"moor"}""";
        // OpponentName is given as well and must lose to the name in participantData, so Nobody
        // would show that the wrong source was read.
        var settings = new MatchSettings(new() { ["participantData"] = isPlayerFirst ? $"[{own},{other}]" : $"[{other},{own}]", ["OpponentName"] = "Nobody" });
        Assert.Equal(("Ben", "moor"), (settings.OpponentName, settings.OpponentImage));
    }
}
