using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using vrk.core.application;
using vrk.core.pooling;

namespace vrk.core.services;

/// <summary>
/// The registry of the managers that sit beside it on the main object and live as long as the game. Once the application
/// quits it hands out none, so that no late caller revives what is being torn down.
/// </summary>
public sealed class GameManagers : Component, IApplicationQuitHandler
{
    private static readonly PerGame<StrongBox<GameManagers?>> current = new(static () => new(), outlivesRestart: true);

    private readonly OrderedDictionary<Type, IGameManager> registry = [];
    private bool shuttingDown;

    private static GameManagers? _instance
    {
        get => current.Value.Value;
        set => current.Value.Value = value;
    }

    public static GameManagers Get() =>
        _instance.Exists()
            ? _instance
            : throw new InvalidOperationException(
                "GameManager not found. This should be created in main and persist through all scenes. "
                + "Also, make sure to not use in components during Awake in first scene!");

    /// <summary>The manager, or null once the application quits.</summary>
    public static T? GetMgr<T>()
        where T : class
    {
        var managers = Get();
        return managers.shuttingDown ? null : managers.GetManager<T>();
    }

    public static bool TryGetMgr<T>([NotNullWhen(true)] out T? manager)
        where T : class => Get().TryGetManager(out manager);

    /// <summary>Adds a manager under its exact type. A second one of the same type is an error.</summary>
    public void RegisterManager(IGameManager manager) => registry.Add(manager.GetType(), manager);

    public T GetManager<T>()
        where T : class =>
        TryGetManager(out T? manager)
            ? manager
            : throw new InvalidOperationException($"Could not find GameManager of type {typeof(T).Name}");

    /// <summary>Finds a manager by its class, a base class or an interface.</summary>
    public bool TryGetManager<T>([NotNullWhen(true)] out T? manager)
        where T : class
    {
        manager = null;

        if (shuttingDown)
        {
            return false;
        }

        if (registry.TryGetValue(typeof(T), out var exact))
        {
            manager = (T)exact;
            return true;
        }

        foreach (var candidate in registry.Values)
        {
            if (candidate is T match)
            {
                manager = match;
                registry.Add(typeof(T), candidate);
                return true;
            }
        }

        return false;
    }

    public void HandleApplicationQuit() => shuttingDown = true;

    protected override void OnCreated()
    {
        _instance = this;

        if (Object.Tag is "" or "GameManager")
        {
            Object.Tag = Finder.TAG;
        }

        using var managers = PooledList<IGameManager>.Get();
        Object.GetComponents(managers);

        foreach (var manager in managers)
        {
            if (!registry.TryAdd(manager.GetType(), manager) && registry[manager.GetType()] != manager)
            {
                Log.Error($"Duplicate GameManager for type: {manager.GetType().Name}", this);
            }
        }
    }

    protected override void OnDestroyed()
    {
        if (_instance == this)
        {
            _instance = null;
        }
    }
}
