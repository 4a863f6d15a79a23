using vrk.engine.storage;

namespace vrk.engine.tests.storage;

public sealed class AtomicFileTests
{
    [Fact]
    public void FailedWrite_LeavesTheFileAsItWas()
    {
        using var folder = new TempFolder();
        AtomicFile.Write(folder["a"], stream => stream.Write("old"u8));

        Assert.Throws<InvalidOperationException>(() => AtomicFile.Write(folder["a"], stream =>
        {
            stream.Write("half of the ne"u8);

            throw new InvalidOperationException();
        }));

        Assert.Equal("old", File.ReadAllText(folder["a"]));
        Assert.Equal(["a"], folder.Files);
    }
}
