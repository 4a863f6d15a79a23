using vrk.core.account;
using vrk.core.settings.serverSettings;

namespace vantrel.preferences;

/// <summary>Passes on the value of a server setting, first when it starts and then whenever it changes.</summary>
public abstract class ServerPrefSubscriber<T> : VersionedView<ServerSetting<T>>
{
    [Authored]
    private VantrelServerSettingKey serverPrefKey;

    protected abstract SceneEvent<T> OnValueChanged { get; }

    protected sealed override void OnStarted()
    {
        Model = Finder.FindOrThrow<IServerSettingQuerySource<T>>().GetServerSettingByKey((int)serverPrefKey);
        base.OnStarted();
    }

    /// <summary>Whoever has just signed out has none of these settings.</summary>
    protected sealed override void dirtyUpdate()
    {
        if (Finder.TryFind(out AccountProvider? account) && account.Initialized)
        {
            OnValueChanged.Invoke(Model!);
        }
    }
}

/// <inheritdoc/>
public sealed class IntServerPrefSubscriber : ServerPrefSubscriber<int>
{
    [Authored]
    private readonly ServerPrefIntValChanged onValueChanged = new();

    protected override SceneEvent<int> OnValueChanged => onValueChanged;

    public sealed class ServerPrefIntValChanged : SceneEvent<int>;
}
