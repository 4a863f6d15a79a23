namespace vantrel.server.storage;

/// <summary>A newer version has written the file, and this one would misread or lose what it doesn't know.</summary>
public sealed class NewerDataException : IOException
{
    internal NewerDataException(string file)
        : base($"{file} was written by a newer version, which is needed to go on with it.") => File = file;

    public string File { get; }
}
