using System.Runtime.CompilerServices;
using vrk.engine.sound;

namespace vantrel.sound;

/// <summary>The base of components that play sounds. Without a sound controller, as in a scene opened alone, they are silent.</summary>
public abstract class AudioBehaviour : Component
{
    /// <summary>How long a sound is taken for the answer to what the player did, in seconds.</summary>
    private const double moment = 0.2;

    private static readonly PerGame<StrongBox<(double Time, int Priority)>> lastAnswer =
        new(static () => new StrongBox<(double, int)>((double.NegativeInfinity, 0)));

    /// <summary>Plays where this object is.</summary>
    [Authored]
    public bool PlayAtParentLocation;

    /// <summary>Plays where this object is, and follows it.</summary>
    [Authored]
    public bool AttachToParent;

    /// <summary>Before a sound of this category is played, all others of it are stopped.</summary>
    [Authored]
    public string CategoryToStop = "";

    /// <summary>The sound that was started last.</summary>
    public PlayAudio? AudioToPlay { get; private set; }

    protected void playOrStop(string? sound, bool play)
    {
        var controller = SoundController.Current;

        if (sound.IsEmpty() || !controller.Exists())
        {
            return;
        }

        if (!play)
        {
            controller.Stop(sound);
            return;
        }

        if (!CategoryToStop.IsEmpty() && controller.FindItem(sound)?.Category == CategoryToStop)
        {
            controller.StopCategory(CategoryToStop);
        }

        noteAnswer(sound);
        AudioToPlay = new PlayAudio(sound, PlayAtParentLocation || AttachToParent ? Transform : null, AttachToParent);
        CommandUtil.Execute(AudioToPlay);
    }

    /// <summary>
    /// Plays what follows from something else, such as a dialog from a press. It is silent if a sound that matters more has just
    /// answered the player: one answer is enough for one action.
    /// </summary>
    protected void playAside(string? sound)
    {
        if (!sound.IsEmpty() && priorityOf(sound) >= priorityOfLastAnswer())
        {
            playOrStop(sound, play: true);
        }
    }

    /// <summary>What follows now still belongs to what this sound has answered.</summary>
    protected void noteAnswer(string? sound)
    {
        if (!sound.IsEmpty() && priorityOf(sound) is var priority && priority >= priorityOfLastAnswer())
        {
            lastAnswer.Value.Value = (Time.Unscaled, priority);
        }
    }

    private static int priorityOf(string sound) =>
        SoundController.Current is var controller && controller.Exists() && controller.FindItem(sound) is { } item ? item.Priority : int.MinValue;

    private static int priorityOfLastAnswer() =>
        lastAnswer.Value.Value is var (time, priority) && Time.Unscaled - time < moment ? priority : int.MinValue;
}
