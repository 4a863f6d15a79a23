/*
 * Puts checks in front of the system's file calls, so that a bad argument fails before the disk is
 * changed. Text goes through the byte methods: ReadAllText decodes what ReadAllBytes returns, and
 * WriteAllText encodes and hands over to WriteAllBytes. AppendAllText alone passes its arguments
 * straight on.
 */
using System.Text;

namespace vrk.core.fileio;

public static partial class VRKFileIO
{
    public static class File
    {
        /// <summary>
        /// Throws for a null or empty path, where the system's method would return false.
        /// </summary>
        public static bool Exists(string path)
        {
            refuseEmpty(path);
            return System.IO.File.Exists(path);
        }

        public static byte[] ReadAllBytes(string path)
        {
            refuseEmpty(path);
            // A missing directory also ends in FileNotFoundException, because the check only asks
            // whether the file is there.
            return System.IO.File.Exists(path)
                ? System.IO.File.ReadAllBytes(path)
                : throw new FileNotFoundException($"There is no file {path}.", path);
        }

        /// <summary>Reads UTF-8. A byte-order mark stays in the text; an empty file is an error.</summary>
        public static string ReadAllText(string path)
        {
            // A file with nothing but a byte-order mark passes the length check: its three bytes
            // become a text of one character.
            var bytes = ReadAllBytes(path);
            return bytes.Length > 0
                ? Encoding.UTF8.GetString(bytes)
                : throw new InvalidOperationException($"No data read from {path}");
        }

        public static void WriteAllBytes(string path, byte[] bytes)
        {
            refuseEmpty(path);
            System.IO.File.WriteAllBytes(path, bytes);
        }

        /// <summary>Writes UTF-8 without a byte-order mark.</summary>
        public static void WriteAllText(string path, string contents)
        {
            refuseEmpty(path);

            // An empty text is allowed and leaves a file of zero bytes, which ReadAllText then
            // refuses.
            if (contents is null)
            {
                throw new ArgumentException("contents : ");
            }

            WriteAllBytes(path, Encoding.UTF8.GetBytes(contents));
        }

        public static void AppendAllText(string path, string contents) => System.IO.File.AppendAllText(path, contents);

        /// <summary>
        /// A file that is already gone is no error, but a missing directory is.
        /// </summary>
        public static void Delete(string path)
        {
            refuseEmpty(path);
            System.IO.File.Delete(path);
        }

        public static void Copy(string source, string destination, bool overwrite)
        {
            if (string.IsNullOrEmpty(source))
            {
                throw new ArgumentException("Value cannot be null or empty.", "sourceFileName");
            }

            if (string.IsNullOrEmpty(destination))
            {
                throw new ArgumentException("Value cannot be null or empty.", "destFileName");
            }

            if (!System.IO.File.Exists(source))
            {
                throw new FileNotFoundException($"No file at {source} to copy!", source);
            }

            // Comes before the overwrite check, so a directory is refused even when overwriting is
            // allowed.
            if (System.IO.Directory.Exists(destination))
            {
                throw new ArgumentException($"Cannot copy file, directory is already present at destination path: {destination}");
            }

            if (!overwrite && System.IO.File.Exists(destination))
            {
                throw new NotSupportedException(
                    $"Destination file {destination} already exists, but we are not allowed to overwrite it!");
            }

            // The flag still matters here: without it, a destination created since the check makes
            // the copy throw instead of being replaced.
            System.IO.File.Copy(source, destination, overwrite);
        }
    }
}
