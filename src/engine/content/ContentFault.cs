namespace vrk.engine.content;

/// <summary>Something wrong in a content file. Line 0 means the file as a whole.</summary>
public readonly record struct ContentFault(string File, int Line, string Message)
{
    public override string ToString() => Line == 0 ? $"{File}: {Message}" : $"{File}:{Line}: {Message}";
}
