using System.Diagnostics.CodeAnalysis;
using vrk.core.application;

namespace vrk.core.binding;

/// <summary>
/// A view that gets its data from the nearest <see cref="SubscriptionProvider"/> at or above it, which it finds as it starts
/// and keeps for life. Subclasses override the hooks below, whose bases do nothing, in place of the engine's.
/// </summary>
public abstract class Subscriber : Component, ISubscriber, IApplicationQuitHandler
{
    private SubscriptionProvider? provider;
    private DataComposition? _data;
    private bool quitting;

    /// <summary>The last data object that came. It stays when the provider loses its own.</summary>
    public DataComposition? Data => data;

    [DisallowNull]
    protected virtual DataComposition? data
    {
        get => _data;
        set
        {
            if (value != _data)
            {
                _data = value;
                dataChanged();
            }
        }
    }

    public void Republish()
    {
        if (provider!.Data is { } current)
        {
            data = current;
        }
    }

    public void ManagedUpdate()
    {
        if (ActiveAndEnabled)
        {
            update();
        }
    }

    public void HandleApplicationQuit()
    {
        quitting = true;
        handleApplicationQuit();
    }

    protected sealed override void OnEnabled() => onEnable();

    protected sealed override void OnStarted()
    {
        SubscriptionProvider.Subscribe(this, out provider, updateDataImmediately: false);
        start();
        Republish();
    }

    protected sealed override void OnDisabled()
    {
        if (!quitting)
        {
            onDisable();
        }
    }

    protected sealed override void OnDestroyed()
    {
        if (!quitting)
        {
            onDestroy();
            SubscriptionProvider.Unsubscribe(provider, this);
        }
    }

    protected virtual void onEnable()
    {
    }

    /// <summary>Once, before the first data comes.</summary>
    protected virtual void start()
    {
    }

    /// <summary>Not while the application quits, like <see cref="onDestroy"/>.</summary>
    protected virtual void onDisable()
    {
    }

    protected virtual void onDestroy()
    {
    }

    protected virtual void handleApplicationQuit()
    {
    }

    /// <summary>Once per frame while enabled.</summary>
    protected virtual void update()
    {
    }

    /// <summary>Another data object came. Disabled views hear of it too.</summary>
    protected virtual void dataChanged()
    {
    }
}
