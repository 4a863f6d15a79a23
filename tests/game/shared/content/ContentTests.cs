using System.Xml.Linq;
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

    /// <summary>
    /// What leaves a question has one place in all of them, so that nobody who presses there again pays or gives up by it. The first answer gets that place.
    /// </summary>
    [Fact]
    public void WhatLeavesAQuestion_IsItsFirstAnswer()
    {
        string[] rows = ["ui/DialogButtons", "ui/Dialog", "ui/ErrorDialog", "store/SeveralCards"];
        var (count, faults) = (0, new List<string>());

        foreach (var file in Directory.EnumerateFiles(Repository.Content, "*.xml", SearchOption.AllDirectories))
        {
            foreach (var row in XElement.Load(file).DescendantsAndSelf().Where(one => rows.Contains(one.Attribute("template")?.Value)))
            {
                var leave = row.AncestorsAndSelf().Attributes("leave").FirstOrDefault()?.Value.Split('.')[0];
                var answers = row.Elements("Use").ToList();
                var way = answers.FindIndex(answer =>
                    $"@{answer.Attribute("id")?.Value}" == leave || answer.Attribute("onClick")?.Value == "@prompt.Event_Dismiss");
                count += way < 0 ? 0 : 1;

                if (way > 0)
                {
                    faults.Add($"{Path.GetRelativePath(Repository.Content, file)}: {answers[way].Attribute("id")?.Value}");
                }
            }
        }

        Assert.NotEqual(0, count);
        Assert.Empty(faults);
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
