/*
 * Tests the reading of server messages and the storing of messages on disk. A server message is an
 * envelope that gives the name of its payload and the field number under which the payload lies;
 * Deserialize uses both, then turns the result into the program's own message where there is one.
 * ToDisk and FromDisk work without an envelope, so the reader has to name the type. Broken
 * envelopes throw, while disk trouble is logged and yields null or nothing.
 */
using System.IO.Compression;
using vrk.core.archetypes;
using vrk.core.protobuf;
using vrk.core.startup;
using vrk.protocol;
using vrk.protocol.collection;
using vrk.testing;

namespace vrk.core.tests.protobuf;

public sealed class ProtobufProcessorTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("protobuf-").FullName;

    public ProtobufProcessorTests() => ReflectionTypeInitializer.Initialize();

    private string file => Path.Combine(folder, "file");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ServerMessages_BecomeThoseOfTheProgram()
    {
        var id = Guid.NewGuid();
        // The name in the envelope has another namespace than the class that holds the payload, so
        // Deserialize must map one to the other.
        var body = wrap("vrk.Protobuf.Collection.ArchetypesUpdated", new ArchetypesUpdated
        {
            added = { new Archetype { attributes = { new() { name = 7 } } } },
            removed = { id.ToProtoGuid() },
            checksum = "abc",
        });
        var compressed = new MemoryStream();
        // Disposing the packer writes out its last block, so the stream is complete only after
        // this block. It is told to leave the memory stream open, which is read again below.
        using (var packer = new DeflateStream(compressed, CompressionMode.Compress, leaveOpen: true))
        {
            packer.Write(body);
        }

        // Writing left the position at the end, where the unpacker would find nothing.
        compressed.Position = 0;
        using var unpacker = new DeflateStream(compressed, CompressionMode.Decompress);

        // The same body goes through both overloads, as an array and as a stream that can neither
        // seek nor tell its length.
        foreach (var message in new[] { ProtobufProcessor.Deserialize(body), ProtobufProcessor.Deserialize(unpacker) })
        {
            var updated = Assert.IsType<archetypes.messages.ArchetypesUpdated>(message);
            Assert.Equal(7, updated.Added.Single().attributes.Single().name);
            Assert.Equal([new ArchetypeID(id)], updated.Removed);
            Assert.Equal("abc", updated.Checksum);
        }
    }

    [Fact]
    public void MessagesWithoutCounterpart_StayAsTheyAre()
    {
        // The result is the protobuf class itself, so callers have to expect either kind of
        // message.
        var found = ProtobufProcessor.Deserialize(
            wrap("vrk.Protobuf.Collection.CollectionFound", new CollectionFound { collection = new() { items = { new() { name = "x" } } } }));

        Assert.Equal("x", Assert.IsType<CollectionFound>(found).collection!.items.Single().name);
    }

    [Theory]
    [InlineData("vrk.Protobuf.Collection.CollectionFound", false)]
    [InlineData("vrk.Protobuf.Collection.NewerMessage", true)]
    [InlineData("System.Object", true)]
    [InlineData("", true)]
    public void MessagesWithoutKnownPayload_Fail(string name, bool hasPayload)
    {
        // The first case has a known name but no payload. The others have a payload under a name
        // that is unknown, that belongs to a class which is no message, or that is empty. All end
        // in the same exception, which quotes the name as it was sent.
        var body = wrap(name, hasPayload ? new CollectionFound() : null);

        var failure = Assert.Throws<InvalidOperationException>(() => ProtobufProcessor.Deserialize(body));

        Assert.Equal($"Could not deserialize {name} from ProtoMessage.", failure.Message);
    }

    [Fact]
    public void Files_HoldMessagesOrListsOfThem()
    {
        ProtobufProcessor.ToDisk(new AllArchetypesFound { checksum = "abc" }, file);
        Assert.Equal("abc", ProtobufProcessor.FromDisk<AllArchetypesFound>(file)!.checksum);

        // This replaces the message stored above under the same path. What was written as a
        // sequence can be read as an array or as a list.
        ProtobufProcessor.ToDisk<IEnumerable<UUID>>([new() { hi = 1 }, new() { hi = 2 }], file);
        Assert.Equal([1ul, 2], ProtobufProcessor.FromDisk<UUID[]>(file)!.Select(static id => id.hi));
        Assert.Equal([1ul, 2], ProtobufProcessor.FromDisk<List<UUID>>(file)!.Select(static id => id.hi));
    }

    [Fact]
    public void FilesThatCannotBeReadOrWritten_AreGone()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        File.WriteAllBytes(file, [0xFF]);

        Assert.Null(ProtobufProcessor.FromDisk<UUID[]>(file));
        // A file that can't be read is deleted, so the next attempt finds none instead of failing
        // on it again.
        Assert.False(File.Exists(file));
        Assert.Null(ProtobufProcessor.FromDisk<UUID[]>(Path.Combine(folder, "none", "file")));
        // The path is a folder, so writing can't succeed. ToDisk logs this without throwing, and
        // the clean-up for bad files must not take the folder away.
        ProtobufProcessor.ToDisk(new UUID(), folder);

        Assert.NotEmpty(game.Log);
        Assert.True(Directory.Exists(folder));
    }

    private static byte[] wrap(string name, Message? payload)
    {
        const int tag = 100;
        var writer = new ProtoWriter();
        var serializer = new ProtobufSerializer();

        // The payload may come before its name.
        writer.WriteMessage(tag, payload);
        serializer.Serialize(serializer.GetKeyImpl(typeof(ProtoMessage)), new ProtoMessage { messageName = name, messageTag = tag }, writer);
        return writer.Written.ToArray();
    }
}
