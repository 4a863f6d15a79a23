namespace vrk.core.loader;

/// <summary>A place that assets come from. It serves calls that wait, calls that don't, or both.</summary>
public interface ILoadAssetSource;
