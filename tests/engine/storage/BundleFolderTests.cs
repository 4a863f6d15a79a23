/*
 * Checks the folder that keeps downloaded bundles, with each bundle's checksum beside it. Store
 * opens a stream, reports the bytes as they arrive and takes the bundle in if the checksum fits;
 * ChecksumOf then tells what is there. The tests break this off at various points, by wrong
 * content, cancelling, a second store at the same time or a deleted checksum, and look at which
 * files remain.
 */
using System.IO.Pipelines;
using vrk.engine.storage;

namespace vrk.engine.tests.storage;

public sealed class BundleFolderTests
{
    /// <summary>
    /// Long enough to arrive in several pieces, and patterned so that leaving out the first byte or
    /// two changes the checksum.
    /// </summary>
    private static readonly byte[] content = [.. Enumerable.Range(0, 200_000).Select(i => (byte)(i * 7))];

    [Fact]
    public async Task ABundle_IsReplacedWholeOrNotAtAll()
    {
        using var temp = new TempFolder();
        var folder = new BundleFolder(temp["cache"]);
        await store(folder, content);

        await Assert.ThrowsAsync<InvalidDataException>(() => store(folder, content[1..], Checksum.Of(content)));
        using var end = new CancellationTokenSource();
        // The first report of received bytes cancels the store, so it ends in the midst of
        // receiving. The checksum of 0 is not what ends it.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(
            () => folder.Store("cards", _ => Task.FromResult<Stream>(new MemoryStream(content[1..])), 0, _ => end.Cancel(), end.Token));
        Assert.Equal(Checksum.Of(content), folder.ChecksumOf("cards"));

        var received = await store(folder, content[2..]);
        Assert.Equal(content.Length - 2, received);
        Assert.Equal(Checksum.Of(content[2..]), folder.ChecksumOf("cards"));
        Assert.Equal(content[2..], File.ReadAllBytes(temp["cache/cards/00000000000000000000000001000000/__data"]));
        // The bundle and its checksum, with nothing left of the two failed attempts.
        Assert.Equal(2, Directory.GetFiles(temp["cache/cards/00000000000000000000000001000000"]).Length);
    }

    /// <summary>As two clients on one machine do. What is left of one that was ended midway is removed.</summary>
    [Fact]
    public async Task ABundle_CanBeTakenInTwiceAtOnce()
    {
        using var temp = new TempFolder();
        var folder = new BundleFolder(temp["cache"]);
        Directory.CreateDirectory(Path.GetDirectoryName(folder.FileOf("cards"))!);
        File.WriteAllText(folder.FileOf("cards") + ".1234.unfinished", "half of it");
        // The pipe lets the test hold the first store midway for as long as it needs.
        var slow = new Pipe();
        var begun = new TaskCompletionSource();
        // Bytes are reported more than once, and TrySetResult takes the repeats without an error.
        var first = folder.Store("cards", _ => Task.FromResult(slow.Reader.AsStream()), Checksum.Of(content), _ => begun.TrySetResult(), default);
        await slow.Writer.WriteAsync(content.AsMemory(0, 1000));
        // From here on the first store has surely received something, so the others really overlap
        // with it.
        await begun.Task;

        // Nobody would go on with what a second one leaves.
        using var end = new CancellationTokenSource();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(
            () => folder.Store("cards", _ => Task.FromResult<Stream>(new MemoryStream(content)), Checksum.Of(content), _ => end.Cancel(), end.Token));
        Assert.Equal(2, Directory.GetFiles(Path.GetDirectoryName(folder.FileOf("cards"))!).Length);

        // This one starts later and finishes first, so the first store finds the bundle already
        // there when it is done and must still succeed.
        await store(folder, content);
        // The rest is more than a pipe takes in by default, so the write completes as the first
        // store reads on.
        await slow.Writer.WriteAsync(content.AsMemory(1000));
        await slow.Writer.CompleteAsync();
        await first;

        Assert.Equal(content, File.ReadAllBytes(folder.FileOf("cards")));
        Assert.Equal(Checksum.Of(content), folder.ChecksumOf("cards"));
        Assert.Equal(2, Directory.GetFiles(Path.GetDirectoryName(folder.FileOf("cards"))!).Length);
    }

    /// <summary>What is left when the program ends between its two steps.</summary>
    [Fact]
    public async Task ABundleWithoutItsChecksum_CountsAsMissing()
    {
        using var temp = new TempFolder();
        var folder = new BundleFolder(temp["cache"]);
        await store(folder, content);
        // The checksum is what makes a bundle count, so a bundle without one has to be fetched
        // again.
        File.Delete(folder.FileOf("cards") + ".crc");
        Assert.Null(folder.ChecksumOf("cards"));

        folder.Delete("cards");
        // Deleting what is already gone does nothing.
        folder.Delete("cards");
        Assert.Empty(Directory.GetDirectories(temp["cache"]));
    }

    /// <summary>
    /// Both kinds of slash, a drive and dots with a space behind them are refused on each system,
    /// whether or not they would lead out of the folder there.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData(".")]
    [InlineData("..")]
    [InlineData(".. ")]
    [InlineData("../saves")]
    [InlineData("/etc")]
    [InlineData("a/b")]
    [InlineData("a\\b")]
    [InlineData("c:")]
    public void NamesThatLeadElsewhere_AreRefused(string name)
    {
        using var temp = new TempFolder();
        var folder = new BundleFolder(temp["cache"]);
        // It lies beside the cache, just where "../saves" would lead, so a Delete that followed
        // the name would remove it.
        Directory.CreateDirectory(temp["saves"]);

        Assert.False(BundleFolder.IsPlainName(name));
        Assert.Throws<ArgumentException>(() => folder.Delete(name));
        Assert.Throws<ArgumentException>(() => folder.FileOf(name));
        Assert.True(Directory.Exists(temp["saves"]));
    }

    /// <summary>
    /// Stores a bundle under the name the tests share and returns the sum of the reported bytes.
    /// Without a checksum it passes the right one; a wrong one provokes a refusal.
    /// </summary>
    private static async Task<int> store(BundleFolder folder, byte[] bundle, uint? checksum = null)
    {
        var received = 0;
        await folder.Store("cards", open, checksum ?? Checksum.Of(bundle), count => received += count, default);
        return received;

        // Store may ask for the bundle from a later position, and then gets the remainder from
        // there.
        Task<Stream> open(long from) => Task.FromResult<Stream>(new MemoryStream(bundle[(int)from..]));
    }
}
