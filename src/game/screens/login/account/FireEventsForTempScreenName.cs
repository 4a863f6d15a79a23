using vantrel.profile;

namespace vantrel.login.account;

/// <summary>Tells whether the player still has the name that the server has given them.</summary>
public sealed class FireEventsForTempScreenName : AccountStateBehaviour
{
    [Authored("onHaveTempScreenName")]
    private SceneEvent<bool> onHaveTempScreenName { get; } = new();

    protected override void show() => onHaveTempScreenName.Invoke(account.IsCurrentScreenNameTemp());
}
