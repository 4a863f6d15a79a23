using vantrel.preferences;
using vantrel.server.storage;
using vantrel.start;
using vrk.core.errors;

namespace vantrel.client;

/// <summary>Something about the player's files has to be told before the game can begin, or begin anew.</summary>
/// <param name="message">For whoever started the game from a terminal.</param>
/// <param name="title">The key of what has happened.</param>
/// <param name="text">The key of what that means, with a place for a path.</param>
/// <param name="path">What it is about.</param>
/// <param name="button">The key of what the player can do.</param>
internal sealed class TroubleException(string message, string title, string text, string path, string button) : Exception(message)
{
    /// <summary>Nothing can be written where the player's files belong.</summary>
    public static TroubleException OfFolder(string folder, Exception failure) => new(
        $"The player's files can't be kept in {folder}. {failure.Message}",
        "start.locked.title",
        ExceptionUtil.IsOutOfDiskError(failure) ? "start.full.text" : "start.locked.text",
        folder,
        "bundleloader.button.retry");

    /// <summary>What players own could not be read, and lies elsewhere now.</summary>
    public static TroubleException OfDamage(string file) => new(
        $"What players own could not be read, so they begin anew. The old file is kept: {file}", "start.damaged.title", "start.damaged.text", file,
        "start.damaged.go");

    /// <summary>What players own was written by a newer game, which this one can't go on with.</summary>
    public static TroubleException OfNewerData(NewerDataException newer) => new(
        newer.Message, "start.newer.title", "start.newer.text", newer.File, "bundleloader.button.retry");

    /// <summary>
    /// Shows it in a game of its own: whatever a game has done once asks for its options, and those of the real one aren't known yet.
    /// </summary>
    /// <param name="host">The window.</param>
    /// <param name="language">Null for the one that the player has chosen.</param>
    /// <param name="seconds">Ends by itself after so long.</param>
    /// <param name="picture">Where to save what the window shows then.</param>
    /// <returns>Whether the player wants to go on.</returns>
    public bool Tell(IHost host, TextLocalization.Locale? language, double seconds, string? picture)
    {
        using var game = new Engine(host);
        ConsoleLog.Attach(game, scene: null);
        Log.Error(Message);
        SceneTexts.Load(language ?? Prefs.Instance.SavedLocale);
        game.Scenes.Load("StartTrouble");
        game.RunFrame(0);
        var answer = Finder.FindOrThrow<StartTrouble>().Tell(title, L.LT(text, path), button);
        new MainLoop(game).Run(seconds, () => answer.IsCompleted);

        if (!answer.IsCompleted && picture is not null)
        {
            PictureFile.Save(game, picture);
        }

        return answer.IsCompleted;
    }
}
