/*
 * Walks the folders under the repository root and fails if two paths in them are equal once letter
 * case is ignored. Folders are compared as well as files, so two folders that differ in case are
 * found by their own paths.
 */
using vrk.testing;
using Xunit;

namespace vrk.analyzers.tests;

public sealed class FileNameTests
{
    /// <summary>Such files replace each other where file names ignore letter case, and namespaces become hard to tell apart.</summary>
    [Fact]
    public void NoTwoPaths_DifferInLetterCaseAlone()
    {
        var root = new DirectoryInfo(Repository.Root);
        var paths = root.EnumerateDirectories().Where(isOurs).SelectMany(all).ToList();

        // An empty list would let the next check pass without having compared anything.
        Assert.NotEmpty(paths);
        Assert.Empty(paths.GroupBy(path => path, StringComparer.OrdinalIgnoreCase).Where(same => same.Count() > 1).Select(same => string.Join(", ", same)));
    }

    /// <summary>
    /// Applied at each level, so nothing below a skipped folder is visited.
    /// </summary>
    private static bool isOurs(FileSystemInfo entry) => entry.Name is not ("bin" or "obj" or "artifacts") && entry.Name[0] != '.';

    private static IEnumerable<string> all(DirectoryInfo folder) => folder.EnumerateFileSystemInfos().Where(isOurs)
        .SelectMany(entry => entry is DirectoryInfo inner ? all(inner).Prepend(entry.FullName) : [entry.FullName]);
}
