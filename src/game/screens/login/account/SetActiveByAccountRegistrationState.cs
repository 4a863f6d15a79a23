/*
 * Picks one of two flags by the kind of account and applies it to the whole list; with both flags
 * set, the objects show for everybody.
 */
using vantrel.profile;

namespace vantrel.login.account;

/// <summary>Shows objects to guests, or to players who have registered.</summary>
public sealed class SetActiveByAccountRegistrationState : AccountStateBehaviour
{
    [Authored]
    private List<SceneObject> objects = [];

    [Authored]
    private bool showForRegisteredUsers;

    [Authored]
    private bool showForGuests;

    protected override void show()
    {
        var isShown = account.IsNonVrkAccount() ? showForGuests : showForRegisteredUsers;
        objects.ForEach(each => each.SetActive(isShown));
    }
}
