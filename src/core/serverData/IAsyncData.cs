namespace vrk.core.serverData;

/// <summary>Data that is loaded on request.</summary>
public interface IAsyncData
{
    /// <summary>Whether the data is there.</summary>
    bool Initialized { get; }

    /// <summary>Asks for the data. It can be called any number of times.</summary>
    void Request();
}

/// <inheritdoc/>
public interface IAsyncData<out T> : IAsyncData
{
    T Data { get; }
}
