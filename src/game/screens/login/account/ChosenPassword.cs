namespace vantrel.login.account;

/// <summary>Has the player choose a password, wherever they do: they write it twice, and read what it has to be like.</summary>
public sealed class ChosenPassword : Component
{
    [Authored]
    private RegistrationDataEntryArea passwordEntry = null!;

    [Authored]
    private RegistrationDataEntryArea passwordConfirmEntry = null!;

    /// <summary>Tells those who play on a server that can't give them another one.</summary>
    [Authored]
    private SceneObject warning = null!;

    public string Text => passwordEntry.EnteredText;

    public string Confirmation => passwordConfirmEntry.EnteredText;

    public bool IsValid => Flaw.Length == 0;

    /// <summary>What the player still has to do; empty once the password is a good one.</summary>
    public string Flaw =>
        Text.Length == 0 ? "landing.passwordchange.newpassword1blank.label"
        : !PasswordUtil.ValidatePassword(Text) ? "registration.password"
        : Confirmation.Length == 0 ? "landing.passwordchange.newpassword2blank.label"
        : Confirmation != Text ? "landing.passwordchange.newpasswordmismatch.label"
        : "";

    public void SetTexts(string? password, string? confirmation)
    {
        passwordEntry.SetText(password);
        passwordConfirmEntry.SetText(confirmation);
    }

    protected override void OnStarted() => warning.SetActive(ForgotPasswordButton.OwnerKey.Length == 0);

    protected override void OnFrame()
    {
        var isAllowed = PasswordUtil.ValidatePassword(Text);
        passwordEntry.Judge(isAllowed, !isAllowed);
        passwordConfirmEntry.Judge(isAllowed && Confirmation == Text, Confirmation != Text);
    }
}
