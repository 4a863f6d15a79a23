namespace vrk.core.data;

public enum LoadableDataState
{
    NotLoaded = 0,
    Loading = 1,
    Loaded = 2,
}
