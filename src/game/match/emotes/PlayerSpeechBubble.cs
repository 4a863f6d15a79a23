using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>Shows one thing that is said.</summary>
public sealed class PlayerSpeechBubble : Component
{
    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject bubble = null!;

    [Authored]
    private Text text = null!;

    public bool SpeechActive => bubble.ActiveSelf;

    /// <summary>Empty while nothing is said.</summary>
    public string Speech => SpeechActive ? text.Value : "";

    public void Open(string speech)
    {
        text.Value = speech;
        bubble.SetActive(true);
    }

    /// <summary>Does nothing if something else is said by now.</summary>
    public void Close(string speech)
    {
        if (Speech == speech)
        {
            bubble.SetActive(false);
        }
    }

    protected override void OnDisabled() => bubble.SetActive(false);
}
