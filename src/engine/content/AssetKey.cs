namespace vrk.engine.content;

/// <summary>What a loaded thing comes from. One name may have several files, such as a template and a picture.</summary>
internal readonly record struct AssetKey(string Name, string Ending)
{
    public string Path => Name + Ending;
}
