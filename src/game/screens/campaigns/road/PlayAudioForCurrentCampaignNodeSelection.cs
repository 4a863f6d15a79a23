/*
 * Plays the sound of the selected node after a short delay, and stops it when the selection has
 * none or this object is destroyed. A change of selection starts follow(), which waits for other
 * transitions and then calls the same two event methods that can be called from outside. They
 * share playingAudioCmd, the latest sound asked for.
 */
using System.Collections;
using vantrel.campaigns.nodes;
using vantrel.navigation;
using vantrel.sound;
using vrk.core.data;

namespace vantrel.campaigns.road;

/// <summary>Has the player hear whom they have chosen on the map, once they see it.</summary>
public sealed class PlayAudioForCurrentCampaignNodeSelection : VersionedSubscriber<SelectedData>
{
    /// <summary>Whoever only passes by hears nothing, in seconds.</summary>
    private const float audioDelay = 0.33f;

    private PlayAudio? playingAudioCmd;
    /// <summary>
    /// True until the first dirtyUpdate(), so a celebration can only silence the selection found on
    /// arrival.
    /// </summary>
    private bool firstPlay = true;

    /// <summary>For as long as something else is to be heard.</summary>
    public bool SupressAllPlayRequests { get; set; }

    public void Event_StartPlaying()
    {
        if (!SupressAllPlayRequests && Model?.Selected?.TryGetOne<AudioItemData>() is { AudioItemID: var sound })
        {
            // Has to come first: the next line overwrites the field, and the old sound could no
            // longer be interrupted through it.
            Event_StopPlaying();
            StartTask(play(playingAudioCmd = new PlayAudio(sound)));
        }
    }

    public void Event_StopPlaying()
    {
        if (playingAudioCmd is { Playing: true, Interrupted: false })
        {
            playingAudioCmd.Interrupt();
        }

        playingAudioCmd = null;
    }

    protected override void dirtyUpdate()
    {
        // The lamp that flares is heard already.
        var isCelebrated = firstPlay && AdvancedCampaignContext.Find() is { CampaignID: var campaign, LastPlayedNode: { } last }
            && campaign == AdvancedCampaignProvider.OnboardingCampaignID && last.GetOne<NodeData>().ShowWinCelebration;
        firstPlay = false;

        if (!isCelebrated)
        {
            StartTask(follow());
        }
    }

    protected override void onDestroy() => Event_StopPlaying();

    private static IEnumerator play(PlayAudio sound)
    {
        yield return Pause.Seconds(audioDelay);
        yield return sound;
    }

    private IEnumerator follow()
    {
        yield return new WaitForOtherTransition();

        // The selection is read after the wait, so what counts is the node chosen by then. A sound
        // that already plays for it goes on without a restart.
        if (Model?.Selected?.TryGetOne<AudioItemData>()?.AudioItemID is not { } sound)
        {
            Event_StopPlaying();
        }
        else if (playingAudioCmd is not { Playing: true } || playingAudioCmd.AudioItemID != sound)
        {
            Event_StartPlaying();
        }
    }
}
