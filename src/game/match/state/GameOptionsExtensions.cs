/*
 * Turns text values from a string dictionary into typed settings, each method looking up a key on
 * its own, with no shared state and no order of calls. An absent key gives a default. Unreadable
 * text is met in different ways: Read and IsAgainstPerson throw, IsTrue quietly gives false, and
 * ReadGameNumber, ReadRetryCommand, ReadPractice and ReadQueueMode log it and go on with a
 * fallback.
 */
using System.Globalization;
using vantrel.cards;
using vrk.core.account;
using vrk.core.matchmaking;

namespace vantrel.match.state;

/// <summary>Reads the options with which the server describes a game before its state comes, and with it.</summary>
public static class GameOptionsExtensions
{
    /// <summary>
    /// Case doesn't matter, so "True" and "true" both count; "1", other text and an absent key give
    /// false.
    /// </summary>
    public static bool IsTrue(this Dictionary<string, string> options, string key) => bool.TryParse(options.GetValueOrDefault(key), out var value) && value;

    /// <exception cref="FormatException">The value is something else.</exception>
    public static T Read<T>(this Dictionary<string, string> options, string key, T missing)
        where T : IParsable<T> =>
        options.GetValueOrDefault(key) is { Length: > 0 } text ? T.Parse(text, CultureInfo.InvariantCulture) : missing;

    public static int ReadGameNumber(this Dictionary<string, string> options, int missing)
    {
        // Only an absent key passes silently; an empty text goes on to the parser, fails there and
        // is logged.
        if (options.GetValueOrDefault("GameNumber") is not { } text)
        {
            return missing;
        }

        // Takes a sign and surrounding spaces, but "1,000" or a number too large for an int fails.
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var number))
        {
            return number;
        }

        Log.Error($"Could not parse int from GameNumber option '{text}'.");
        return missing;
    }

    /// <summary>Of the games before this one.</summary>
    public static IEnumerable<AccountID> ReadWinners(this Dictionary<string, string> options) =>
        options.GetValueOrDefault("PlayerWonList") is { Length: > 0 } list ? JSON.Deserialize<string[]>(list)!.Select(static id => new AccountID(id)) : [];

    /// <summary>What asks for the same game once more; null if nothing does.</summary>
    public static IRequest? ReadRetryCommand(this Dictionary<string, string> options)
    {
        if (options.GetValueOrDefault("RetryCommand") is not { Length: > 0 } text)
        {
            return null;
        }

        try
        {
            // The type comes from the text itself, so it may be readable and still be no request;
            // that ends at the warning below, as does a failed analysis.
            if (JSON.Deserialize(text) is IRequest request)
            {
                return request;
            }
        }
        catch (VrkModelAnalysisException)
        {
            // The match can be played all the same.
        }

        Log.Warning($"Could not parse RetryCommand from: {text}");
        return null;
    }

    public static bool ReadPractice(this Dictionary<string, string> options)
    {
        if (options.GetValueOrDefault("practice") is not { } text)
        {
            return false;
        }

        // On failure TryParse sets isPractice to false, so unreadable text counts as no practice
        // after the warning.
        if (!bool.TryParse(text, out var isPractice))
        {
            Log.Warning($"Failed to parse value {text} for practice mode from game options.");
        }

        return isPractice;
    }

    public static GameModes ReadQueueMode(this Dictionary<string, string> options)
    {
        if (options.GetValueOrDefault("queueMode") is not { } text)
        {
            return GameModes.Ranked;
        }

        // On failure mode holds the enum's zero value, which is returned after the warning; Ranked
        // above is only for an absent key. Names must match in case.
        if (!Enum.TryParse<GameModes>(text, out var mode))
        {
            Log.Warning($"Failed to parse value {text} for queue mode from game options.");
        }

        return mode;
    }

    /// <exception cref="FormatException">The server plays in a way that this client doesn't know.</exception>
    public static bool IsAgainstPerson(this Dictionary<string, string> options)
    {
        // The names must match exactly. A new handler needs a case here, or its matches end in the
        // exception.
        switch (options.GetValueOrDefault("gameHandler"))
        {
            case "VantrelVersus" or "VantrelOneVsOne": return true;
            case "Solitaire" or "VantrelSolitaire": return false;
            case null:
                Log.Error("gameHandler value not present on GameOptions! Cannot determine whether this is a PVP game, so we will assume that this is True");
                return true;
            case { } unknown: throw new FormatException($"Unhandled gameHandler value: {unknown}");
        }
    }
}
