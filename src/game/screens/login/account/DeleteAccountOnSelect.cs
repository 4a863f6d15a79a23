namespace vantrel.login.account;

/// <summary>For a button with which players delete their account.</summary>
public sealed class DeleteAccountOnSelect : Component
{
    public void Event_DeleteAccount() => CommandUtil.Execute(new DeleteAccountCommand());
}
