using vrk.engine.drawing;

namespace vantrel.login.account;

/// <summary>Shows with what the player signs in.</summary>
public sealed class AccountNameLabel : AccountStateBehaviour
{
    protected override void show() => this.GetComponentOrThrow<Text>().Value = account.Username;
}
