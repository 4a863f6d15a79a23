using vantrel.profile;
using vrk.core.account;

namespace vantrel.match.observing.staff;

/// <summary>Tells what staff may do, for what only they see. The server decides it anew whenever they do it.</summary>
public sealed class EventsForAdminObserverAccount : VersionedView<AccountComponent>
{
    [Authored]
    private SceneEvent<bool> onIsAdmin { get; } = new();

    [Authored]
    private SceneEvent<bool> onCanJoinAsAdmin { get; } = new();

    [Authored]
    private SceneEvent<bool> onCanInviteAsAdmin { get; } = new();

    protected override void OnFrame()
    {
        // It comes with the sign-in.
        if (Finder.TryFind(out AccountProvider? account) && account.Initialized)
        {
            Model = account.Account;
        }

        base.OnFrame();
    }

    protected override void dirtyUpdate()
    {
        var (canJoin, canInvite) = (Model!.CanJoinAsAdmin(), Model!.CanInviteAsAdmin());
        onIsAdmin.Invoke(canJoin || canInvite);
        onCanJoinAsAdmin.Invoke(canJoin);
        onCanInviteAsAdmin.Invoke(canInvite);
    }
}
