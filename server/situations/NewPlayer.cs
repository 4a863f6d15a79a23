using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.cards;

namespace vantrel.server.situations;

/// <summary>Has never played and accepted no terms yet.</summary>
internal sealed class NewPlayer : Situation
{
    public override Color? FirstTotem => null;

    public override void Prepare(Account account) => Progress.BeginAtTheBeginning(account);
}
