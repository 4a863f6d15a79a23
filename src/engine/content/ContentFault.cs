namespace vrk.engine.content;

/// <summary>Something wrong in a content file, with its place.</summary>
public readonly record struct ContentFault(string File, int Line, string Message)
{
    public override string ToString() => $"{File}:{Line}: {Message}";
}
