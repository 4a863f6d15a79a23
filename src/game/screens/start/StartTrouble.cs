using vrk.engine.drawing;

namespace vantrel.start;

/// <summary>Tells the player what is wrong with the files of the game, before anything else. It needs neither a server nor a place to write to.</summary>
public sealed class StartTrouble : Component
{
    private readonly TaskCompletionSource seen = new();

    [Authored]
    private Text title = null!;

    [Authored]
    private Text explanation = null!;

    [Authored]
    private Text button = null!;

    /// <summary>Ends when the player has read it and wants to go on.</summary>
    /// <param name="titleKey">What has happened.</param>
    /// <param name="words">What that means, in the player's language.</param>
    /// <param name="buttonKey">What the player can do.</param>
    public Task Tell(string titleKey, string words, string buttonKey)
    {
        (title.Key, explanation.Value, button.Key) = (titleKey, words, buttonKey);
        return seen.Task;
    }

    public void GoOn() => seen.TrySetResult();

    public void Quit() => Engine.Current.Quit.Request();
}
