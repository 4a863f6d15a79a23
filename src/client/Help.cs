namespace vantrel.client;

/// <summary>What the commands at the root of the project say of their options, for whoever has only the program.</summary>
internal static class Help
{
    private const string program = "vantrel.client";

    public static bool IsWanted(ReadOnlySpan<string> arguments) => arguments.ContainsAny("--help", "-h");

    /// <param name="command">"play" or "shot".</param>
    public static void Print(string command)
    {
        using var script = new StreamReader(typeof(Help).Assembly.GetManifestResourceStream(command)!);

        while (script.ReadLine() is ['#', ..] line)
        {
            // The usage and the options. What is between them tells of building the game.
            if (line.StartsWith("# ./", StringComparison.Ordinal) || line.StartsWith("#   ", StringComparison.Ordinal))
            {
                var told = line[2..].Replace("./play", program, StringComparison.Ordinal);
                Console.WriteLine(told.Replace("./shot", program + " shot", StringComparison.Ordinal));
            }
        }
    }
}
