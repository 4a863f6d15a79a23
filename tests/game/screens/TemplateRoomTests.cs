/*
 * Loads each content file that contains a template, switches on all its parts under one canvas in
 * the smallest window with the longest texts, and collects the words that are cut off. Each
 * template is destroyed before the next is loaded, so that they can't disturb each other.
 */
using vrk.engine.drawing;

namespace vantrel.tests;

public sealed class TemplateRoomTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content) { ExpectsErrors = true };

    public void Dispose() => game.Dispose();

    /// <summary>In every language and the smallest window, also for what is only seen at times.</summary>
    [Fact]
    public void EveryTemplate_HasRoomForItsWords()
    {
        game.Host.Screen.Size = LongestTexts.SmallestWindow;
        LongestTexts.Show();
        var canvas = game.Add<Canvas>().Transform;
        var faults = new List<string>();

        foreach (var file in Directory.EnumerateFiles(Repository.Content, "*.xml", SearchOption.AllDirectories)
            .Where(static file => File.ReadAllText(file).Contains("<Template", default)))
        {
            // Load takes a path within the content folder and without its ending, so
            // "cards/Row.xml" there would be loaded as "cards/Row".
            var template = game.Load<Transform>(Path.ChangeExtension(Path.GetRelativePath(Repository.Content, file), null)).Copy(canvas);
            var parts = new List<Transform>();
            template.Object.GetComponentsInChildren(parts, includeInactive: true);
            parts.ForEach(static part => part.Object.SetActive(true));

            // Some grow as they appear.
            game.RunFrames(20);
            game.Settle();
            faults.AddRange(LongestTexts.FindCut(game));
            template.Object.Destroy();
            game.RunFrame();
        }

        // Checked only after the loop, so that one run names the faults of all templates.
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
