using vantrel.login;

namespace vantrel.options;

/// <summary>
/// Signs the player out, if the screen may be left. What they tried out on the options around it is taken back. A match is there again when they are:
/// whoever opens the game after somebody else may find themselves in that one's.
/// </summary>
public sealed class LogoutButton : Component
{
    [Authored]
    private AudioVideoPreferences? audioVideoPreferences;

    public void Logout()
    {
        if (audioVideoPreferences.Exists())
        {
            audioVideoPreferences.Reset();
        }

        CommandUtil.Execute(new LeaveSession("options.account.signout", new Logout()));
    }
}
