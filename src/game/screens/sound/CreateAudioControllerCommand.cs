using System.Collections;
using vantrel.preferences;
using vrk.core.loader;
using vrk.core.sound;
using vrk.engine.sound;

namespace vantrel.sound;

/// <summary>
/// Makes the game's sounds playable, as loud as the player has them. They stay so from screen to screen, until the game begins anew.
/// </summary>
public sealed class CreateAudioControllerCommand : Command
{
    private const string audioControllerAssetPath = "audiocontroller";

    public bool AudioControllerFound { get; private set; }

    protected override IEnumerator execute()
    {
        AudioControllerFound = SoundController.Current.Exists() || tryCreate();
        yield break;
    }

    private static bool tryCreate()
    {
        var template = Loader.Load<SoundController>(audioControllerAssetPath);

        if (!template.Exists())
        {
            Log.Error("Could not load audio controller");
            return false;
        }

        var controller = template.Copy().Object;
        Engine.Current.Scenes.Keep(controller);
        var prefs = Prefs.Instance;
        controller.GetComponentForced<VolumeControl>().Initialize(prefs.MusicVolume, prefs.SFXVolume, prefs.AmbienceVolume, prefs.CardVolume);
        return true;
    }
}
