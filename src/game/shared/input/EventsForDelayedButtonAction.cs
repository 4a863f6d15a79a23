using vantrel.preferences;
using vrk.core.account;
using vrk.core.settings.serverSettings;

namespace vantrel.input;

/// <summary>Says whether the player wants to hold a button before it does something that can't be taken back, and whether that matters here.</summary>
public class EventsForDelayedButtonAction : VersionedView<ServerSetting<bool>>
{
    [Authored]
    private SceneEvent<bool>? onSubmitConfirmationRequired;

    public bool ShouldConfirmationBeRequired() =>
        Model is not null && shouldConfirmationBeRequired() && Finder.TryFind(out AccountProvider? account) && account.Initialized && Model.Get();

    /// <summary>Scenes that are opened alone may know no options.</summary>
    protected override void OnCreated()
    {
        if (ServerSettingStorage.Find().Exists())
        {
            Model = Prefs.Instance.UseDelayedConfirmationForGamepad.Get();
        }
    }

    protected sealed override void dirtyUpdate() => tell();

    protected void tell() => onSubmitConfirmationRequired?.Invoke(ShouldConfirmationBeRequired());

    protected virtual bool shouldConfirmationBeRequired() => true;
}
