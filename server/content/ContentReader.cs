namespace vantrel.server.content;

/// <summary>
/// A kind of content file. The class makes something of the files, for which conversations then ask by its type, as in
/// <c>session.Server.Content.Get&lt;Economy&gt;()</c>. Writing the class is all it takes to add a kind.
/// </summary>
/// <typeparam name="T">What it makes of them. It never changes; files that changed make another.</typeparam>
/// <param name="path">
/// The file below the folder "content", or all text files of a folder if it ends with a slash. None for what follows from other content.
/// </param>
internal abstract class ContentReader<T>(string? path = null) : ContentReader(path, typeof(T))
    where T : class
{
    internal sealed override object ReadAll(ContentSource source) => Read(source);

    internal sealed override IEnumerable<ContentData> NewsBetween(ContentSet old, ContentSet present, string language)
    {
        var (before, now) = (old.Get<T>(), present.Get<T>());
        return before == now ? [] : NewsBetween(before, now, language);
    }

    protected abstract T Read(ContentSource source);

    /// <summary>
    /// What clients have to be sent that play while the files change. Nothing where they ask for it: they ask again by themselves. Nothing either if
    /// only comments differ.
    /// </summary>
    protected virtual IEnumerable<ContentData> NewsBetween(T old, T present, string language) => [];
}

/// <inheritdoc cref="ContentReader{T}"/>
internal abstract class ContentReader(string? path, Type result)
{
    public static readonly ContentReader[] All = Parts.Find<ContentReader>();

    public string? Path => path;

    public Type Result => result;

    public bool Reads(string file) =>
        path is not null && (path.EndsWith('/') ? file.StartsWith(path, StringComparison.Ordinal) : file == path);

    internal abstract object ReadAll(ContentSource source);

    internal abstract IEnumerable<ContentData> NewsBetween(ContentSet old, ContentSet present, string language);
}
