using vantrel.server;
using vantrel.server.content;
using vrk.engine.content;

namespace vantrel.tests.content;

public sealed class ContentTests
{
    /// <summary>Reads every file below "content" strictly: scenes and data against the classes of the game, texts as the server does.</summary>
    [Fact]
    public void Content_HasNoFaults()
    {
        var faults = ContentCheck.Run(Repository.Content, new TextFolder(Repository.Content).Keys).Select(static fault => $"{fault}")
            .Concat(faultsOfTexts())
            .ToArray();

        Assert.True(faults.Length == 0, string.Join('\n', faults.Select(static fault => "content/" + fault)));
    }

    private static string[] faultsOfTexts()
    {
        try
        {
            LocalServer.Start().Dispose();
            return [];
        }
        catch (ContentFilesException faults)
        {
            return faults.Message.Split('\n');
        }
    }
}
