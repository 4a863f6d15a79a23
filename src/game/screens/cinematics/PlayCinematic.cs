using System.Collections;
using vantrel.navigation;

namespace vantrel.cinematics;

/// <summary>Shows the player a story scene, on a screen of its own. Where they go on from there, the caller decides.</summary>
/// <param name="cinematicName">As its file is called.</param>
public sealed class PlayCinematic(string cinematicName) : Command
{
    protected override IEnumerator execute()
    {
        yield return new SceneTransition(VtrScenes.Cinematic);

        if (!Finder.TryFind(out CinematicProvider? provider))
        {
            yield break;
        }

        provider.PlayCinematic(cinematicName);

        while (provider.Exists() && provider.IsPlayingCinematic)
        {
            yield return null;
        }
    }
}
