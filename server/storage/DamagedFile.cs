namespace vantrel.server.storage;

/// <summary>Files that can't be read any more. They are kept, since somebody may be able to save what is in them.</summary>
internal static class DamagedFile
{
    private const string ending = ".damaged";

    /// <summary>Gives a file another name, so that a new one can take its place.</summary>
    /// <param name="path">The file.</param>
    /// <param name="companions">The endings of files that belong to it, where there are any.</param>
    /// <returns>Where it is now.</returns>
    public static string SetAside(string path, params ReadOnlySpan<string> companions)
    {
        var kept = path + ending;

        for (var number = 2; File.Exists(kept); number++)
        {
            kept = FormattableString.Invariant($"{path}{ending}{number}");
        }

        File.Move(path, kept);

        foreach (var companion in companions)
        {
            if (File.Exists(path + companion))
            {
                File.Move(path + companion, kept + companion);
            }
        }

        return kept;
    }
}
