/*
 * Checks the file functions of VRKFileIO against real files in a temporary folder. Where a test
 * needs an independent view, it uses the plain File and Path of .NET, while the prefixed names are
 * the ones under test. The exact messages are compared too, so changing their wording breaks these
 * tests.
 */
using vrk.core.fileio;

namespace vrk.core.tests.fileio;

public sealed class VRKFileIOTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("files-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Text_KeepsItsByteOrderMark()
    {
        var path = VRKFileIO.Path.Combine(folder, "text");
        VRKFileIO.File.WriteAllBytes(path, [0xEF, 0xBB, 0xBF, (byte)'a']);
        VRKFileIO.File.AppendAllText(path, "é");
        // The mark is kept as the first character, whereas the .NET method of this name would drop
        // it. Neither writing nor appending adds one.
        Assert.Equal("\uFEFFaé", VRKFileIO.File.ReadAllText(path));

        VRKFileIO.File.WriteAllText(path, "é");
        Assert.Equal([0xC3, 0xA9], VRKFileIO.File.ReadAllBytes(path));

        VRKFileIO.File.WriteAllText(path, "");
        // Writing an empty text is allowed, but reading an empty file counts as a failure.
        Assert.Equal($"No data read from {path}", Assert.Throws<InvalidOperationException>(() => VRKFileIO.File.ReadAllText(path)).Message);
    }

    [Fact]
    public void EmptyArguments_AreRefused()
    {
        Assert.Equal("path : ", Assert.Throws<ArgumentException>(() => VRKFileIO.File.Exists("")).Message);
        // Null gets the same exception as an empty path. Assert.Throws wants the exact type, so an
        // ArgumentNullException would not pass.
        Assert.Equal("path : ", Assert.Throws<ArgumentException>(() => VRKFileIO.Directory.Delete(null!, true)).Message);
        Assert.Equal("contents : ", Assert.Throws<ArgumentException>(() => VRKFileIO.File.WriteAllText("x", null!)).Message);
        Assert.Equal("1 paths provided", Assert.Throws<InvalidOperationException>(() => VRKFileIO.Path.Combine("a")).Message);
    }

    [Fact]
    public void Copy_ChecksBeforeItTouchesAnything()
    {
        var (from, to) = (Path.Combine(folder, "from"), Path.Combine(folder, "to"));
        Assert.Equal($"No file at {from} to copy!", Assert.Throws<FileNotFoundException>(() => VRKFileIO.File.Copy(from, to, true)).Message);
        File.WriteAllText(from, "new");
        File.WriteAllText(to, "old");

        Assert.Equal(
            $"Destination file {to} already exists, but we are not allowed to overwrite it!",
            Assert.Throws<NotSupportedException>(() => VRKFileIO.File.Copy(from, to, false)).Message);
        // Permission to overwrite covers files only; a directory at the destination is refused
        // regardless.
        Assert.Equal(
            $"Cannot copy file, directory is already present at destination path: {folder}",
            Assert.Throws<ArgumentException>(() => VRKFileIO.File.Copy(from, folder, true)).Message);
        // The refusals above must have left the destination as it was.
        Assert.Equal("old", File.ReadAllText(to));

        VRKFileIO.File.Copy(from, to, true);
        Assert.Equal("new", File.ReadAllText(to));
    }
}
