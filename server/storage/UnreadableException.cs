namespace vantrel.server.storage;

/// <summary>Something that is stored makes no sense, since it was damaged or another version has written it.</summary>
internal sealed class UnreadableException(string text, Exception fault) : Exception(fault.Message, fault)
{
    /// <summary>What is stored.</summary>
    public string Text => text;
}
