using vantrel.profile;
using vrk.core.account;

namespace vantrel.login.account;

/// <summary>Has a control do something else for players who have no account of the game's own.</summary>
public sealed class SwitchEventsForNonVRKAccounts : Component
{
    [Authored("eventForVRKAccounts")]
    private SceneEvent eventForVRKAccounts { get; } = new();

    [Authored("eventForNonVRKACcounts")]
    private SceneEvent eventForNonVRKACcounts { get; } = new();

    public void ExecuteEvent() => (AccountProvider.Find().Account.IsNonVrkAccount() ? eventForNonVRKACcounts : eventForVRKAccounts).Invoke();
}
