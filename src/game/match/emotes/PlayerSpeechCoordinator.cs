using vrk.core.events;
using vrk.core.input.presses;
using vrk.core.services;

namespace vantrel.match.emotes;

/// <summary>Has the speech bubbles of a match, one for each who can speak.</summary>
public sealed class PlayerSpeechCoordinator : Component
{
    /// <summary>How long nobody can skip the first thing that is said in a match, in seconds.</summary>
    private const double firstWords = 1;

    [Authored]
    private PlayerSpeechBubble player1 = null!;

    [Authored]
    private PlayerSpeechBubble player2 = null!;

    /// <summary>Null where there are only the players.</summary>
    [Authored]
    private PlayerSpeechBubble? thirdParty;

    private InputManager? input;

    /// <summary>When somebody spoke for the first time.</summary>
    private double? began;

    /// <summary>Whether anybody says something.</summary>
    public bool SpeechActive => player1.SpeechActive || player2.SpeechActive || (thirdParty.Exists() && thirdParty.SpeechActive);

    /// <summary>Whether the player has heard enough of what the server has somebody say. Whoever speaks for it takes that back first.</summary>
    public bool IsSkipped { get; set; }

    public void StartSpeech(SpeechSource source, string speech, string? picture = null)
    {
        began ??= Time.Unscaled;
        bubbleOf(source).Open(speech, picture);
    }

    /// <summary>Does nothing if they say something else by now.</summary>
    public void CloseSpeech(SpeechSource source, string speech) => bubbleOf(source).Close(speech);

    public bool IsSpeechActive(SpeechSource source) => bubbleOf(source).SpeechActive;

    /// <returns>Empty while they say nothing.</returns>
    public string CurrentSpeech(SpeechSource source) => bubbleOf(source).Speech;

    protected override void OnStarted()
    {
        if (Finder.TryFind(out input))
        {
            input.AddListener<PressStartedEvent>(handlePress);
        }
    }

    protected override void OnDestroyed()
    {
        if (input.Exists())
        {
            input.RemoveListener<PressStartedEvent>(handlePress);
        }
    }

    /// <summary>Whoever has just pressed something else doesn't know yet that somebody speaks.</summary>
    private void handlePress(PressStartedEvent raised) => IsSkipped |= Time.Unscaled - began >= firstWords;

    private PlayerSpeechBubble bubbleOf(SpeechSource source) => source switch
    {
        SpeechSource.Player1 => player1,
        SpeechSource.Player2 => player2,
        SpeechSource.ThirdParty when thirdParty.Exists() => thirdParty,
        _ => throw new ArgumentOutOfRangeException(nameof(source), source, null),
    };
}
