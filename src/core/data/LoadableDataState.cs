namespace vrk.core.data;

/// <summary>How far the loading of a value has come.</summary>
public enum LoadableDataState
{
    NotLoaded = 0,
    Loading = 1,
    Loaded = 2,
}
