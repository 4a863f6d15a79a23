using vrk.engine.sound;

namespace vantrel.start;

/// <summary>Has chance choose in another way each time, but in the same way whenever the game gets here after as many frames.</summary>
public sealed class InitRandom : Component
{
    protected override void OnCreated()
    {
        if (SoundController.Current is var sounds && sounds.Exists())
        {
            sounds.Random = new Random((int)Engine.Current.Clock.Frame);
        }
    }
}
