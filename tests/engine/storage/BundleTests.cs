/*
 * Writes bundles into a temporary folder and reads them back, to pin down whole content, identical
 * bytes for identical entries, and refusal of damaged or forged files. Sound bundles go through
 * BundleWriter, while forge lays out a file by hand with matching checksums, so that only the
 * claims in its index are wrong. The refusal tests on existing files go through readAll, which
 * opens a bundle and reads its entries, so it does not matter which of the two steps throws.
 */
using System.Text;
using vrk.engine.storage;

namespace vrk.engine.tests.storage;

public sealed class BundleTests
{
    /// <summary>
    /// One entry per kind of content: repetitive text, noise that hardly shrinks, a name beyond
    /// ASCII, nothing at all, and a long run of zeros. The parallel test shares this dictionary
    /// between threads without a lock, so it must stay unchanged after construction.
    /// </summary>
    private static readonly Dictionary<string, byte[]> contents = new()
    {
        ["texts/rules.txt"] = Encoding.UTF8.GetBytes(string.Join('\n', Enumerable.Range(0, 500).Select(i => $"Rule {i}"))),
        ["art/noise.png"] = noise(5000),
        ["art/größe 卡.bin"] = [1],
        ["empty"] = [],
        ["zeros"] = new byte[300_000],
    };

    [Fact]
    public void Entries_ComeBackWholeOnManyThreads()
    {
        using var folder = new TempFolder();
        write(folder["b"], contents.Keys);
        using var bundle = new BundleArchive(folder["b"]);

        // 400 reads over 5 entries ask for each entry 80 times, so threads meet both on the same
        // entry and on different ones in a single archive.
        Parallel.For(0, 400, i =>
        {
            var (name, content) = contents.ElementAt(i % contents.Count);
            Assert.True(bundle.TryRead(name, out var read));
            Assert.Equal(content, read);
        });

        // Names come back in ordinal order, not in the order of adding, and the lookup below shows
        // that they are case-sensitive.
        Assert.Equal(contents.Keys.Order(StringComparer.Ordinal), bundle.Names);
        Assert.False(bundle.TryRead("Empty", out _));
    }

    [Fact]
    public void SameEntries_GiveTheSameBytesInAnyOrder()
    {
        using var folder = new TempFolder();
        write(folder["a"], contents.Keys);
        write(folder["b"], contents.Keys.Reverse());

        Assert.Equal(File.ReadAllBytes(folder["a"]), File.ReadAllBytes(folder["b"]));
    }

    [Fact]
    public void EveryDamagedByteAndEveryCut_IsFound()
    {
        using var folder = new TempFolder();
        var writer = new BundleWriter();
        writer.Add("a/one", [1, 2, 3]);
        writer.Add("two", new byte[200], pack: true);
        writer.Write(folder["b"]);
        var sound = File.ReadAllBytes(folder["b"]);
        // The untouched file must read without an exception first, or the throws below would prove
        // nothing.
        readAll(folder["b"]);

        // Flips one bit of byte i, then cuts the file to its first i bytes. The cuts run from an
        // empty file (i = 0) to one that lacks only its last byte.
        for (var i = 0; i < sound.Length; i++)
        {
            var damaged = (byte[])sound.Clone();
            damaged[i] ^= 0x10;
            File.WriteAllBytes(folder["b"], damaged);
            Assert.Throws<BundleException>(() => readAll(folder["b"]));

            File.WriteAllBytes(folder["b"], sound[..i]);
            Assert.Throws<BundleException>(() => readAll(folder["b"]));
        }

        // A single surplus byte at the end must be refused too, although everything before it is
        // sound.
        File.WriteAllBytes(folder["b"], [.. sound, 0]);
        Assert.Throws<BundleException>(() => readAll(folder["b"]));
    }

    /// <summary>Somebody who makes a bundle to harm us gets the checksums right.</summary>
    [Theory]
    [InlineData("../../.profile", 4, 4)]
    [InlineData("/etc/passwd", 4, 4)]
    [InlineData("a//b", 4, 4)]
    [InlineData("a\\..\\b", 4, 4)]
    [InlineData("C:a", 4, 4)]
    [InlineData("", 4, 4)]
    [InlineData("!first", 4, 4)]
    [InlineData("huge", int.MaxValue, int.MaxValue)]
    [InlineData("bomb", 4, int.MaxValue)]
    [InlineData("shrunk", 4, 3)]
    [InlineData("negative", -4, 4)]
    [InlineData("unpackable", 4, 100)]
    public void ForgedIndex_IsRefusedWithoutReservingMemory(string name, int storedSize, int size)
    {
        using var folder = new TempFolder();
        // A control with two good entries shows that forge itself produces a readable file. '!'
        // sorts before the first character of the forged names, apart from the empty and the
        // repeated one, so their order is no reason to refuse them.
        File.WriteAllBytes(folder["b"], forge(("!first", 4, 4), ("sound", 4, 4)));
        readAll(folder["b"]);
        File.WriteAllBytes(folder["b"], forge(("!first", 4, 4), (name, storedSize, size)));
        // This counts every allocation on this thread, even memory already freed again. An entry
        // that claims int.MaxValue bytes would pass the limit of 1,000,000 as soon as a buffer of
        // that size were made.
        var before = GC.GetAllocatedBytesForCurrentThread();

        Assert.Throws<BundleException>(() => readAll(folder["b"]));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    [Fact]
    public void Writer_RefusesNamesThatNoReaderTakes()
    {
        var writer = new BundleWriter();
        writer.Add("a", []);

        // The writer refuses at Add, before anything reaches the disk, both a repeated name and
        // one that climbs out of the folder.
        Assert.Throws<ArgumentException>(() => writer.Add("a", []));
        Assert.Throws<ArgumentException>(() => writer.Add("../a", []));
    }

    [Fact]
    public void MissingFile_IsABundleException()
    {
        using var folder = new TempFolder();

        Assert.Throws<BundleException>(() => new BundleArchive(folder["none"]));
        // "." names the folder itself, so this tries to open a directory as a bundle.
        Assert.Throws<BundleException>(() => new BundleArchive(folder["."]));
    }

    private static void write(string path, IEnumerable<string> names)
    {
        var writer = new BundleWriter();

        foreach (var name in names)
        {
            writer.Add(name, contents[name], pack: true);
        }

        writer.Write(path);
    }

    private static void readAll(string path)
    {
        using var bundle = new BundleArchive(path);

        foreach (var name in bundle.Names)
        {
            // The result is dropped because callers only care whether an exception comes out.
            bundle.TryRead(name, out _);
        }
    }

    /// <summary>
    /// Lays out the mark, the index length, the index checksum, the index and then the data. Sizes
    /// go in unchecked, so they may lie, but the checksums fit the bytes that are there.
    /// </summary>
    private static byte[] forge(params (string Name, int StoredSize, int Size)[] entries)
    {
        var stored = "data"u8.ToArray();
        using var index = new MemoryStream();
        using var writer = new BinaryWriter(index);

        foreach (var (name, storedSize, size) in entries)
        {
            writer.Write(name);
            writer.Write(storedSize);
            writer.Write(size);
            writer.Write(Checksum.Of(stored));
        }

        // The data stands here twice, 4 bytes for each of the two entries that the callers pass.
        // Another number of entries would need as many copies.
        return
        [
            .. "vrkpack1"u8,
            .. BitConverter.GetBytes((int)index.Length),
            .. BitConverter.GetBytes(Checksum.Of(index.ToArray())),
            .. index.ToArray(),
            .. stored,
            .. stored,
        ];
    }

    /// <summary>
    /// The fixed seed gives the same bytes on every call, so a failure can be repeated.
    /// </summary>
    private static byte[] noise(int length)
    {
        var bytes = new byte[length];
        new Random(1).NextBytes(bytes);

        return bytes;
    }
}
