namespace vrk.core.loader;

/// <summary>Whether what is loaded is there when the call returns, or later.</summary>
[Flags]
public enum LoaderMode
{
    Synchronous = 1,
    Asynchronous = 2,
}
