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
        shouldConfirmationBeRequired() && Finder.TryFind(out AccountProvider? account) && account.Initialized && Model!.Get();

    protected override void OnCreated() => Model = Prefs.Instance.UseDelayedConfirmationForGamepad.Get();

    protected sealed override void dirtyUpdate() => tell();

    protected void tell() => onSubmitConfirmationRequired?.Invoke(ShouldConfirmationBeRequired());

    protected virtual bool shouldConfirmationBeRequired() => true;
}
