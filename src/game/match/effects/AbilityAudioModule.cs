using System.Collections;
using vantrel.match.sound;

namespace vantrel.match.effects;

/// <summary>Plays the sound of an ability from where its effect is: at once, or when a clip triggers it.</summary>
public sealed class AbilityAudioModule : Component
{
    [Authored]
    public bool Triggered = true;

    /// <summary>The sound's name; empty for none.</summary>
    [Authored]
    public string AudioItemID = "";

    [Authored]
    public CardVOAudioType VOType;

    public void Initialize(string? audioItemID, CardVOAudioType type) => (AudioItemID, VOType) = (audioItemID ?? "", type);

    protected override void OnStarted() => StartTask(play());

    private IEnumerator play()
    {
        while (!Triggered)
        {
            yield return null;
        }

        if (AudioItemID.Length > 0)
        {
            CommandUtil.Execute(new PlayCardVOAudio(AudioItemID, VOType, parent: Transform));
        }
    }
}
