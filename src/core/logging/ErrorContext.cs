/*
 * Builds the text in one StringBuilder, top to bottom, so whatever was gathered before a failure
 * stays in the report. Describe guards the whole collection, while appendLatency has a guard of
 * its own.
 */
using System.Globalization;
using System.Text;
using vrk.core.application;
using vrk.core.networking;

namespace vrk.core.logging;

/// <summary>What goes with an error report, so that one can tell what the game was doing.</summary>
internal static class ErrorContext
{
    private static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    /// <summary>Never fails: what cannot be found out is described in the text.</summary>
    public static string Describe()
    {
        var text = new StringBuilder();

        try
        {
            // Interpolated parts go straight into the builder, so if the scene can't be read,
            // "Active Scene: " is still there, followed by the exception text.
            text.Append(culture, $"Active Scene: {Engine.Current.Scenes.Current.Name}, \n");
            appendLatency(text);
            text.Append(culture, $"\nRunning Commands: {StringUtil.JoinString(CommandRegistry.GetRunningCommands(), "\n")}, \n");
            text.Append(culture, $"\nPending Commands: {StringUtil.JoinString(CommandRegistry.GetPendingCommands(), "\n")}, \n");
            text.Append(culture, $"\n{VRKApplication.Description}");
        }
        catch (Exception failure)
        {
            text.Append(culture, $"Exception thrown while collecting metadata:\n{failure.Message}\n\n{failure.StackTrace}");
        }

        return text.ToString();
    }

    /// <summary>
    /// Catches its own failures so that the commands and the application description still follow.
    /// Without a provider it adds no line.
    /// </summary>
    private static void appendLatency(StringBuilder text)
    {
        try
        {
            if (Finder.TryFind(out NetworkStatusProvider? status))
            {
                // Read before appending, so a failure here leaves no half-written line ahead of
                // the "Not connected" one.
                var latency = status.LatencyAverage;
                text.Append(culture, $"Latency Average: {latency}, \n");
            }
        }
        catch
        {
            text.Append("Latency Average: Not connected, \n");
        }
    }
}
