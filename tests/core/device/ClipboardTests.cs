/*
 * Checks that clipboard text can be read and written on the test's thread and on a pool thread,
 * and that it reaches the machine's clipboard once the task is done.
 */
using vrk.core.device;
using vrk.testing;

namespace vrk.core.tests.device;

public sealed class ClipboardTests
{
    [Fact]
    public void Clipboard_WorksFromAnyThread()
    {
        using var game = new HeadlessGame();
        Clipboard.SetText("deck");
        Assert.Equal("deck", Clipboard.GetText());

        var read = Task.Run(() =>
        {
            var text = Clipboard.GetText();
            Clipboard.SetText(text + " list", forceSynchronous: true);
            return text;
        });
        game.WaitForThreads(() => read.IsCompleted);

        Assert.Equal("deck list", game.Host.Machine.Clipboard);
    }
}
