using vrk.engine.animation;

namespace vrk.core.animation;

/// <summary>
/// A way through space that was drawn once, anywhere and at any size: the clip of the player on the same object writes these
/// members. A <see cref="PathAnimator"/> leads it from one place to another.
/// </summary>
public sealed class Path : Component
{
    private ClipPlayer? player;

    /// <summary>Where the way is at the time that was asked for last.</summary>
    [Authored]
    public Vector3 Position { get; set; }

    /// <summary>In degrees.</summary>
    [Authored]
    public Vector3 Rotation { get; set; }

    [Authored]
    public float Scale { get; set; }

    private ClipPlayer clips
    {
        get
        {
            if (!player.Exists())
            {
                player = this.GetComponentOrThrow<ClipPlayer>();

                // Time must not pass on the way by itself.
                player.Enabled = false;
            }

            return player;
        }
    }

    /// <summary>In seconds; 0 if nothing is drawn.</summary>
    public float GetDuration() => clips.States is [var state, ..] ? state.Length : 0;

    public void SetTime(float time)
    {
        if (!clips.IsPlaying && !clips.Play())
        {
            Log.Warning($"Animation '{Name}' contained no valid animation states!", this);
            return;
        }

        clips.States[0].Time = time;
        clips.Sample();
    }

    /// <summary>Afterwards the path is at its start again.</summary>
    public void GetTransformAtTime(float time, out Vector3 position, out Quaternion rotation, out Vector3 scale)
    {
        SetTime(time);
        (position, rotation, scale) = (Position, Rotations.FromEuler(Rotation), new Vector3(Scale));
        SetTime(0);
    }
}
