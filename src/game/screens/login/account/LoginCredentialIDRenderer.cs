using vantrel.login.data;
using vrk.engine.drawing;

namespace vantrel.login.account;

/// <summary>Shows under which number a phone's games service knows the player, whom support may ask for it.</summary>
public sealed class LoginCredentialIDRenderer : Component
{
    [Authored]
    private Text loginCredentailText = null!;

    /// <summary>With whether there is one.</summary>
    [Authored("onHaveLoginCredentailID")]
    private SceneEvent<bool> onHaveLoginCredentailID { get; } = new();

    protected override void OnStarted()
    {
        var id = Finder.TryFind(out AppPersistenceObject? lasting) && lasting.AppPersistentData.TryGetOne(out GuestModeData? guest) ? guest.GuestModeID : "";
        onHaveLoginCredentailID.Invoke(id.Length > 0);
        loginCredentailText.Value = id;
    }
}
