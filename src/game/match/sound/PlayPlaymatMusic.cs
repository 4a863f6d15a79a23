/*
 * Waits in a task until the match has a game state, then starts one track on the chosen channel,
 * or nothing if there is no BackgroundAudio.
 */
using System.Collections;
using vantrel.match.state;
using vrk.core.sound;

namespace vantrel.match.sound;

/// <summary>Begins the music of a match: its own, or that of all matches.</summary>
public sealed class PlayPlaymatMusic : Component
{
    [Authored]
    private string channel = "Music";

    [Authored]
    private string defaultTrack = "PlaymatGeneralMusic";

    protected override void OnStarted() => StartTask(play());

    private IEnumerator play()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();

        while (match.GameState is null)
        {
            yield return null;
        }

        if (Finder.TryFind(out BackgroundAudio? background))
        {
            // The name is read only after the wait, and an empty one counts like none: both give
            // defaultTrack.
            background.PlayTrack(channel, match.AlternateMusicTrackName is { Length: > 0 } own ? own : defaultTrack);
        }
    }
}
