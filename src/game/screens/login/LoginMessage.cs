using vantrel.login.data;
using vrk.engine.drawing;

namespace vantrel.login;

/// <summary>Has a text say how far the sign-in is, or what went wrong in it.</summary>
public sealed class LoginMessage : VersionedSubscriber<LoginViewState>
{
    [Authored]
    private Text text = null!;

    /// <summary>In all other states there is nothing to read.</summary>
    [Authored]
    private LoginViewType state = LoginViewType.Progress;

    protected override void dirtyUpdate() => text.Key = Model!.CurrentState == state ? Model.Message.Replace("<br>", "\n", StringComparison.Ordinal) : "";
}
