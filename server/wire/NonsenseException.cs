namespace vantrel.server.wire;

/// <summary>A client sent what makes no sense. The message tells it why its session ends.</summary>
internal sealed class NonsenseException(string message, Exception? inner = null) : Exception(message, inner);
