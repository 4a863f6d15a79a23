namespace vrk.engine.storage;

/// <summary>A bundle cannot be read: it is missing, damaged or no bundle at all. The message names the file and the reason.</summary>
public sealed class BundleException(string message, Exception? cause = null) : Exception(message, cause);
