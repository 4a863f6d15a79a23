/*
 * Runs ContentCheck over a folder of faulty files, without a game, and compares the whole list of
 * faults. The folder is temporary and made anew for each test, since xUnit creates an instance per
 * test and disposes of it afterwards.
 */
using vrk.engine.content;

namespace vrk.engine.tests.content;

public sealed class ContentCheckTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void EveryFileIsRead_AndTheFaultsAreInOrder()
    {
        write("ui/Row.xml", "<Template>\n<Row Titel='x'/>\n</Template>");
        write("ui/Sound.xml", "<Template><Row title='x' partner='ui/Rwo'/></Template>");
        write("scenes/Home.xml", "<Scene>\n\n<Use template='ui/Row'/><Object><Row cuont='1'/></Object></Scene>");
        write("Lost.xml", "<Scene/>");
        write("table.xml", "<Table nxt='table'/>");

        var faults = ContentCheck.Run(folder);

        // Sorted by path, not in the order of writing. The faulty ui/Row is also used by Home, yet
        // its fault appears once, under its own file. Lost.xml is faulted as a whole and so has no
        // line.
        Assert.Equal(
            [
                "Lost.xml: Scenes are found in scenes/ only.",
                "scenes/Home.xml:3: Row has no member \"cuont\". Did you mean \"Count\"?",
                "table.xml:1: Table has no member \"nxt\". Did you mean \"Next\"?",
                "ui/Row.xml:2: Row has no member \"Titel\". Did you mean \"Title\"?",
                "ui/Sound.xml:1: There is no template \"ui/Rwo\". Did you mean \"ui/Row\"?",
            ],
            faults.Select(fault => fault.ToString()));
    }

    /// <summary>
    /// Takes the path with its ending and makes the folders it needs.
    /// </summary>
    private void write(string path, string text)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
