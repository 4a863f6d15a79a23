/*
 * Passes path work on to System.IO.Path; only the joining of many parts adds a rule, a minimum of
 * two.
 */
namespace vrk.core.fileio;

public static partial class VRKFileIO
{
    public static class Path
    {
        public static char DirectorySeparatorChar => System.IO.Path.DirectorySeparatorChar;

        /// <summary>Joins two parts. A right part that begins at the root replaces the left one.</summary>
        public static string Combine(string left, string right) => System.IO.Path.Combine(left, right);

        /// <summary>
        /// Joins from left to right, so a rooted part drops all before it: "a", "/b" and "c" end as
        /// "/b" joined with "c".
        /// </summary>
        public static string Combine(params string[] parts) =>
            parts.Length >= 2
                ? parts.Aggregate(System.IO.Path.Combine)
                : throw new InvalidOperationException($"{parts.Length} paths provided");

        public static string? GetFileName(string? path) => System.IO.Path.GetFileName(path);

        public static string? GetExtension(string? path) => System.IO.Path.GetExtension(path);

        public static string? GetDirectoryName(string? path) => System.IO.Path.GetDirectoryName(path);
    }
}
