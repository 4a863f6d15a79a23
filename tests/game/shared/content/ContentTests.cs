using vrk.engine.content;

namespace vantrel.tests.content;

public sealed class ContentTests
{
    /// <summary>Reads every file below "content" strictly, against the classes of the game.</summary>
    [Fact]
    public void Content_HasNoFaults()
    {
        var faults = ContentCheck.Run(Repository.Content, new TextFolder(Repository.Content).Keys);

        Assert.True(faults.Count == 0, string.Join('\n', faults.Select(fault => "content/" + fault)));
    }
}
