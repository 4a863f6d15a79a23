namespace vantrel.match.emotes;

/// <summary>Has the speech bubbles of a match, one for each who can speak.</summary>
public sealed class PlayerSpeechCoordinator : Component
{
    [Authored]
    private PlayerSpeechBubble player1 = null!;

    [Authored]
    private PlayerSpeechBubble player2 = null!;

    public void StartSpeech(SpeechSource source, string speech) => bubbleOf(source).Open(speech);

    /// <summary>Does nothing if they say something else by now.</summary>
    public void CloseSpeech(SpeechSource source, string speech) => bubbleOf(source).Close(speech);

    public bool IsSpeechActive(SpeechSource source) => bubbleOf(source).SpeechActive;

    /// <returns>Empty while they say nothing.</returns>
    public string CurrentSpeech(SpeechSource source) => bubbleOf(source).Speech;

    private PlayerSpeechBubble bubbleOf(SpeechSource source) => source switch
    {
        SpeechSource.Player1 => player1,
        SpeechSource.Player2 => player2,
        _ => throw new ArgumentOutOfRangeException(nameof(source), source, null),
    };
}
