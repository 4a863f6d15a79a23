/*
 * Tests a set of attributes that can be backed by a file. With a file and a list the constructor
 * writes the list, with a file alone it reads, and with a list alone nothing touches the disk.
 * Later updates and clearing go to the file as well.
 */
using vrk.core.protobuf;
using vrk.core.tests.attributes;
using vrk.testing;

namespace vrk.core.tests.protobuf;

public sealed class ProtobufAttributesTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each test, so each has a folder of its own, and
    /// Dispose removes it with all that was written.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("attributes-").FullName;

    private string file => Path.Combine(folder, "archetypes", "card");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void File_KeepsTheAttributes()
    {
        // The folder archetypes doesn't exist yet, so writing has to create it. Key 999 is unknown
        // and isn't counted, which leaves one attribute of two.
        var written = new ProtobufAttributes(file, [attribute(7, 3), attribute(999, 1)]);
        var read = new ProtobufAttributes(file);
        var armor = read.GetAttribute(TestAttributes.Armor);

        Assert.Equal((3, 1), (armor.Value, written.Count));

        // An update replaces the whole set instead of merging. The armor object fetched before it
        // stays linked to the set and now reads null, and the file holds only the new attribute.
        read.UpdateWith([attribute(8, "ash")]);
        Assert.Equal((null, "ash"), (armor.Value, read.GetAttribute(TestAttributes.Image).Value));
        Assert.Equal("ash", new ProtobufAttributes(file).Single().ObjectValue);

        read.Clear();
        Assert.False(File.Exists(file));
        Assert.Null(read.GetAttribute(TestAttributes.Image).Value);
    }

    [Fact]
    public void WithoutFile_NothingIsWritten()
    {
        var set = new ProtobufAttributes([attribute(7, 3)]);

        set.UpdateWith([attribute(7, 4)]);
        Assert.Equal(4, set.Single().ObjectValue);
        set.Clear();

        Assert.Empty(Directory.GetFileSystemEntries(folder));
    }

    [Fact]
    public void MissingOrDamagedFile_Fails()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        var missing = Assert.Throws<InvalidOperationException>(() => new ProtobufAttributes(file));
        Assert.Equal($"No protobuf data found at {file}", missing.Message);

        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // A single byte is no complete message. Unlike a missing file, this fails as an
        // IOException.
        File.WriteAllBytes(file, [1]);
        var damaged = Assert.Throws<IOException>(() => new ProtobufAttributes(file));
        Assert.Equal("Unable to load attributes from disk", damaged.Message);
    }

    private static protocol.Attribute attribute(int key, object value) => new() { name = key, value = ProtobufExtensions.FromObject(value) };
}
