using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>Shows what a player says, one thing after the other.</summary>
public sealed class PlayerSpeechBubble : Component
{
    private readonly Queue<string> waiting = [];

    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject bubble = null!;

    [Authored]
    private Text text = null!;

    /// <summary>How long each is there, in seconds.</summary>
    [Authored]
    private float duration = 2;

    private double end;

    public bool SpeechActive => bubble.ActiveSelf;

    /// <summary>What is said while nobody could see it isn't made up for later.</summary>
    public void Say(string phrase)
    {
        if (ActiveAndEnabled)
        {
            waiting.Enqueue(phrase);
        }
    }

    /// <summary>Drops all that is still to be said, and what is being said.</summary>
    public void Silence()
    {
        waiting.Clear();
        bubble.SetActive(false);
    }

    protected override void OnStarted() => bubble.SetActive(false);

    protected override void OnDisabled() => Silence();

    protected override void OnFrame()
    {
        if (SpeechActive && Time.Now >= end)
        {
            bubble.SetActive(false);
        }
        else if (!SpeechActive && waiting.TryDequeue(out var phrase))
        {
            text.Value = phrase;
            end = Time.Now + duration;
            bubble.SetActive(true);
        }
    }
}
