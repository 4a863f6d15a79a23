using vantrel.profile;
using vrk.engine.drawing;

namespace vantrel.login.account;

/// <summary>Has a text say what the player still has to do about their account.</summary>
public sealed class SetTextForAccountState : AccountStateBehaviour
{
    [Authored]
    private Text text = null!;

    [Authored]
    private string nonVrkAccount = "landing.registrationbutton.register";

    [Authored]
    private string emailNotVerified = "landing.registrationbutton.verifyemail";

    protected override void show() => text.Key = account.IsNonVrkAccount() ? nonVrkAccount : !account.IsEmailVerified() ? emailNotVerified : text.Key;
}
