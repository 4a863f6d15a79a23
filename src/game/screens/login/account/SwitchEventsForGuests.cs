using vantrel.profile;
using vrk.core.account;

namespace vantrel.login.account;

/// <summary>Has a button do something else for guests, such as asking them to register first.</summary>
public sealed class SwitchEventsForGuests : Component
{
    /// <summary>Whether players count as guests until they have confirmed their address.</summary>
    [Authored]
    private bool requireEmailVerified;

    [Authored]
    private bool respectCohortBypass = true;

    [Authored("eventForRegisteredUsers")]
    private SceneEvent eventForRegisteredUsers { get; } = new();

    [Authored("eventForGuestUsers")]
    private SceneEvent eventForGuestUsers { get; } = new();

    public void ExecuteEvent()
    {
        var account = AccountProvider.Find().Account;
        var isHeldBack = account.IsGuest() || (requireEmailVerified && !account.IsEmailVerified());
        var mayPass = respectCohortBypass && PromptPlayerForRegistration.IsOptionalFor(account);
        (isHeldBack && !mayPass ? eventForGuestUsers : eventForRegisteredUsers).Invoke();
    }
}
