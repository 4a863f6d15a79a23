namespace vrk.core.fileio;

public static partial class VRKFileIO
{
    public static class Directory
    {
        /// <summary>Makes the directory with all its missing parents.</summary>
        public static DirectoryInfo CreateDirectory(string path)
        {
            refuseEmpty(path);
            return System.IO.Directory.CreateDirectory(path);
        }

        public static bool Exists(string path)
        {
            refuseEmpty(path);
            return System.IO.Directory.Exists(path);
        }

        /// <summary>Deletes the directory, which must be empty unless its content may go too.</summary>
        public static void Delete(string path, bool recursive = false)
        {
            refuseEmpty(path);
            System.IO.Directory.Delete(path, recursive);
        }

        public static DirectoryInfo? GetParent(string path) => System.IO.Directory.GetParent(path);

        public static IEnumerable<string> EnumerateDirectories(string path) => System.IO.Directory.EnumerateDirectories(path);

        public static IEnumerable<string> EnumerateFiles(string path) => System.IO.Directory.EnumerateFiles(path);
    }
}
