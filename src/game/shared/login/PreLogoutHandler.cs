using System.Collections;

namespace vantrel.login;

/// <summary>What has to be done before the player signs out, such as leaving a match. A scene has one at most.</summary>
public abstract class PreLogoutHandler : Component
{
    public abstract IEnumerator RunPreLogout();
}
