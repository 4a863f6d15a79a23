namespace vantrel.client;

/// <summary>The program was started in a way that makes no sense. The message is for whoever typed it.</summary>
internal sealed class UsageException(string message) : Exception(message);
