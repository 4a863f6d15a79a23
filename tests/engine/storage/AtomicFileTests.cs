/*
 * Checks that AtomicFile replaces a file completely or leaves it alone, and that what broken-off
 * writes leave behind is cleared away. Each test works in a temporary folder of its own.
 */
using vrk.engine.storage;

namespace vrk.engine.tests.storage;

public sealed class AtomicFileTests
{
    [Fact]
    public void FailedWrite_LeavesTheFileAsItWas()
    {
        using var folder = new TempFolder();
        AtomicFile.Write(folder["a"], stream => stream.Write("old"u8));

        // The writer fails after some bytes are out. Its exception must reach the caller, and
        // neither the old text nor the list of files may show a trace.
        Assert.Throws<InvalidOperationException>(() => AtomicFile.Write(folder["a"], stream =>
        {
            stream.Write("half of the ne"u8);

            throw new InvalidOperationException();
        }));

        Assert.Equal("old", File.ReadAllText(folder["a"]));
        Assert.Equal(["a"], folder.Files);
    }

    /// <summary>Two games that begin at once store the same, and one tidies up while the other begins a file.</summary>
    [Fact]
    public void Leftovers_Go_ButNoFileThatSomebodyJustBegins()
    {
        using var folder = new TempFolder();
        File.WriteAllText(folder["a.1.unfinished"], "half of the ne");
        // An empty file may be one that another program has just created and not yet filled, so it
        // is spared.
        File.WriteAllText(folder["a.2.unfinished"], "");
        AtomicFile.DeleteLeftovers(folder["a"]);
        Assert.Equal(["a.2.unfinished"], folder.Files);
    }
}
