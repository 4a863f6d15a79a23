/*
 * Logs eleven errors and as many warnings in turn, then reads the machine's clipboard after each
 * kind of copy. Copy takes only the latest ten errors, oldest first.
 */
using vrk.core.logging;
using vrk.testing;

namespace vrk.core.tests.logging;

public sealed class CopyLogsToClipboardTests
{
    [Fact]
    public void Copy_HasTheLatestFailures_WhateverElseWasLogged()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        var copier = game.Add<LogDispatcher>().Object.AddComponent<CopyLogsToClipboard>();
        game.RunFrame();

        for (var i = 1; i <= 11; i++)
        {
            Log.Error($"failure {i}");
            Log.Warning($"warning {i}");
        }

        Log.Info("chatter");
        game.RunFrame();
        copier.Copy();
        var copied = game.Host.Machine.Clipboard;
        // The line break keeps "failure 1" from being found inside "failure 10" and "failure 11".
        Assert.DoesNotContain("failure 1\n", copied);
        Assert.True(copied.StartsWith("failure 2\n", StringComparison.Ordinal) && copied.Contains("failure 11\n"));
        Assert.DoesNotContain("warning", copied);

        // Clear empties errors and warnings but keeps general messages, so "chatter" is still
        // there under its heading.
        copier.Clear();
        copier.CopyAll();
        Assert.Equal("NON-WARNINGS:\n\n\n\nWARNINGS:\n\n\n\nGENERAL MESSAGES:\n\nchatter\n", game.Host.Machine.Clipboard);
    }
}
