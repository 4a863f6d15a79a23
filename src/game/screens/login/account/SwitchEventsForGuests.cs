using vantrel.profile;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.login.account;

/// <summary>Has a button do something else for guests, such as asking them to register first.</summary>
public sealed class SwitchEventsForGuests : Component
{
    /// <summary>In which guests may do what others may.</summary>
    private static readonly CohortID[] free = [new("83e9e93c-9f11-4d14-989c-506bb8d8981b"), new("1fbae7cf-0639-4141-a985-c5d3f10d5885")];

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
        var mayPass = respectCohortBypass && Array.Exists(free, cohort => account.IsInABTestCohort(PromptPlayerForRegistration.Registrations, cohort));
        (isHeldBack && !mayPass ? eventForGuestUsers : eventForRegisteredUsers).Invoke();
    }
}
