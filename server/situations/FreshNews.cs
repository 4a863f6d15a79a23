using vantrel.server.accounts;

namespace vantrel.server.situations;

/// <summary>Finds three pieces of news that they have never seen.</summary>
internal sealed class FreshNews : Situation
{
    public override IReadOnlyList<string> UnseenNews { get; } = ["long-eclipse", "kiln-floor", "weekend-league"];

    public override void Prepare(Account account) => new ReturningPlayer().Prepare(account);
}

/// <summary>Finds something that everybody has to hear once.</summary>
internal sealed class NewsAlert : Situation
{
    public override IReadOnlyList<string> UnseenNews { get; } = ["own-server"];

    public override void Prepare(Account account) => new ReturningPlayer().Prepare(account);
}
