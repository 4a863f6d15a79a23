using vantrel.login.data;

namespace vantrel.login;

/// <summary>Shows what belongs to the state in which the sign-in is.</summary>
public sealed class LoginUIModes : VersionedSubscriber<LoginViewState>
{
    /// <summary>Something is under way.</summary>
    [Authored]
    private SceneObject progress = null!;

    /// <summary>Something went wrong.</summary>
    [Authored]
    private SceneObject error = null!;

    protected override void dirtyUpdate()
    {
        progress.SetActive(Model!.CurrentState == LoginViewType.Progress);
        error.SetActive(Model.CurrentState == LoginViewType.Error);
    }
}
