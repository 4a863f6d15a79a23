namespace vrk.core.data;

public delegate void LoadableDataHandler<in T>(T loadedData);

public delegate void EnterExitLoadHandler(LoadableDataViewModel loadedData);

/// <summary>
/// A value that is loaded when it is first read. The state only moves forward, and each step is announced once: whoever
/// listens is forgotten afterwards.
/// </summary>
/// <param name="requestAction">Starts loading. It runs once at most, and may set the data at once.</param>
public sealed class LoadableData<T>(Action? requestAction = null)
{
    private readonly LoadableDataViewModel viewModel = new("");
    private LoadableDataState state;
    private T? data;

    public event LoadableDataHandler<T>? DataHandler;

    public event EnterExitLoadHandler? ExitingNotLoaded;

    public event EnterExitLoadHandler? ExitingLoading;

    public event EnterExitLoadHandler? EnteringLoading;

    public event EnterExitLoadHandler? EnteringLoaded;

    public LoadableDataState State
    {
        get => state;
        private set => moveTo(value);
    }

    public bool IsLoaded => State == LoadableDataState.Loaded;

    public bool IsLoading => State == LoadableDataState.Loading;

    /// <summary>The value, or the default one as long as it is loading. Reading it starts that.</summary>
    public T? Data
    {
        get
        {
            if (State == LoadableDataState.NotLoaded)
            {
                State = LoadableDataState.Loading;
            }

            return IsLoaded ? data : default;
        }

        set
        {
            data = value;
            State = LoadableDataState.Loaded;
        }
    }

    public static implicit operator T?(LoadableData<T> loadable) => loadable.Data;

    /// <summary>Starts loading without a change of state, which the data then brings.</summary>
    public void Request()
    {
        if (State == LoadableDataState.NotLoaded)
        {
            request();
        }
    }

    /// <summary>Calls the handler once with the data, at once if it is there.</summary>
    public void Handle(LoadableDataHandler<T> handler)
    {
        var current = Data;

        if (IsLoaded)
        {
            handler(current!);
        }
        else
        {
            DataHandler += handler;
        }
    }

    /// <summary>Calls the action once when the data is there.</summary>
    public void Await(Action action) => Handle(_ => action());

    private static void announce(ref EnterExitLoadHandler? listeners, LoadableDataViewModel viewModel)
    {
        var all = listeners;
        listeners = null;
        all?.Invoke(viewModel);
    }

    private void moveTo(LoadableDataState next)
    {
        var previous = state;

        if (next == previous)
        {
            return;
        }

        if (next < previous)
        {
            throw new ArgumentException("New state must be greater than the old state.");
        }

        state = next;

        if (previous == LoadableDataState.Loading)
        {
            announce(ref ExitingLoading, viewModel);
        }
        else
        {
            announce(ref ExitingNotLoaded, viewModel);
        }

        if (next == LoadableDataState.Loading)
        {
            announce(ref EnteringLoading, viewModel);

            // A listener may have brought the data.
            if (IsLoading)
            {
                request();
            }

            return;
        }

        announce(ref EnteringLoaded, viewModel);
        var handlers = DataHandler;
        DataHandler = null;
        handlers?.Invoke(data!);
    }

    private void request()
    {
        var action = requestAction;
        requestAction = null;
        action?.Invoke();
    }
}
