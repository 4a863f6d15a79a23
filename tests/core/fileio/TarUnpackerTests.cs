/*
 * Tests unpacking of tar archives that are built in memory, entry by entry, and written to a
 * temporary folder only when they are unpacked. The target lies two levels below that folder, so
 * that anything escaping from it lands where the tests can see it. Both the unpacker and the
 * command that wraps it handle one entry per step, so entries before a bad one are already on disk
 * when it fails.
 */
using System.Text;
using vrk.core.fileio;

namespace vrk.core.tests.fileio;

public sealed class TarUnpackerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tar-").FullName;
    private readonly MemoryStream archive = new();

    private string target => Path.Combine(folder, "out", "here");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Entries_AreWrittenOneByOne()
    {
        // A name of 100 characters fills its field in the header completely and leaves no zero
        // byte to end it.
        var longName = new string('n', 100);
        add("first.txt", "1");
        add("a/b/", "");
        add("a/b/c.txt", new string('x', 100_000));
        add(longName, "long");
        // Growing the stream appends zeros, here five empty blocks, which must end the archive and
        // not count as entries.
        archive.SetLength(archive.Length + 5 * 512);

        Assert.Equal(4, unpack());

        Assert.Equal("1", File.ReadAllText(Path.Combine(target, "first.txt")));
        Assert.Equal(100_000, new FileInfo(Path.Combine(target, "a/b/c.txt")).Length);
        Assert.Equal("long", File.ReadAllText(Path.Combine(target, longName)));
    }

    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("a/../../outside.txt")]
    [InlineData("../here2/outside.txt")]
    [InlineData("../")]
    public void EntriesOutsideTheDirectory_AreRefused(string name)
    {
        add(name, "x");

        Assert.Throws<InvalidDataException>(() => unpack());

        // The target itself has been created, but nothing beside it. The name with here2 matters
        // because its full path begins with the same characters as the target, so comparing plain
        // text would let it through.
        Assert.Equal([target], Directory.GetFileSystemEntries(Path.Combine(folder, "out")));
    }

    [Fact]
    public void RootedNames_StayInside()
    {
        add("/etc/x", "x");
        add("./", "");

        unpack();

        Assert.True(File.Exists(Path.Combine(target, "etc/x")));
    }

    /// <summary>
    /// The second header starts at 512 and its content at 1024. A length of 700 cuts the header,
    /// and 1100 leaves 76 of the 512 bytes that octal 1000 announces. Octal 17777777777 is
    /// 2147483647, the largest int, so the content is merely missing; 37777777777 no longer fits.
    /// </summary>
    [Theory]
    [InlineData(1100, "00000001000", typeof(EndOfStreamException))]
    [InlineData(700, "00000000001", typeof(EndOfStreamException))]
    [InlineData(1024, "17777777777", typeof(EndOfStreamException))]
    [InlineData(1024, "37777777777", typeof(OverflowException))]
    [InlineData(1024, "0000000000x", typeof(FormatException))]
    public void DamagedArchives_Fail(int length, string size, Type failure)
    {
        add("whole", "");
        add("broken", "y", size);
        archive.SetLength(length);

        Assert.Throws(failure, () => unpack());

        // Neither a part of "broken" nor a file for the empty entry "whole" may be left.
        Assert.Empty(Directory.GetFileSystemEntries(target));
        File.Delete(Path.Combine(folder, "archive.tar"));
    }

    [Fact]
    public void Command_UnpacksOneEntryPerStep_AndNothingOutside()
    {
        add("a/b.txt", "1");
        add("c.txt", "2");
        add("../outside.txt", "3");
        var path = Path.Combine(folder, "archive.tar");
        File.WriteAllBytes(path, archive.ToArray());
        var command = new UnpackTARCommand(path, target);

        Assert.True(command.MoveNext());
        Assert.Equal(["a"], Directory.GetFileSystemEntries(target).Select(Path.GetFileName));
        Assert.True(command.MoveNext());
        Assert.Throws<InvalidDataException>(() => command.MoveNext());

        // Windows normally refuses to delete an open file, so there this also shows that the
        // command closed the archive when it failed.
        File.Delete(path);
        Assert.Equal("2", File.ReadAllText(Path.Combine(target, "c.txt")));
        Assert.Equal([target], Directory.GetFileSystemEntries(Path.Combine(folder, "out")));
    }

    private void add(string name, string content, string? size = null)
    {
        var header = new byte[512];
        Encoding.ASCII.GetBytes(name).CopyTo(header, 0);
        // The size stands at offset 124 as eleven octal digits. Passing one explicitly makes the
        // header disagree with the content.
        Encoding.ASCII.GetBytes(size ?? Convert.ToString(content.Length, 8).PadLeft(11, '0')).CopyTo(header, 124);
        archive.Write(header);
        archive.Write(Encoding.ASCII.GetBytes(content));
        // Content is padded with zeros to whole blocks of 512: one byte takes 512, and no content
        // takes none. The position must follow, since SetLength does not move it forward.
        archive.SetLength((archive.Length + 511) / 512 * 512);
        archive.Position = archive.Length;
    }

    private int unpack()
    {
        var path = Path.Combine(folder, "archive.tar");
        File.WriteAllBytes(path, archive.ToArray());
        using var unpacker = new TarUnpacker(path, target);
        var entries = 0;

        while (unpacker.UnpackNext())
        {
            entries++;
        }

        return entries;
    }
}
