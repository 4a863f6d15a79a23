using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// For a control that stays where it is, and comes to do something else: tells which presses were still meant for what it did before. Of controls
/// that come and go <see cref="HastyPresses"/> knows that by itself.
/// </summary>
public sealed class ChangingPurpose
{
    /// <summary>After so many seconds more everybody has seen what it does now, however quickly they press.</summary>
    private const double longestHabit = 3;

    /// <summary>From when on a press is meant for what it does now, and when it was last pressed, in unscaled time.</summary>
    private double readFrom = double.NegativeInfinity;
    private double pressedAt = double.NegativeInfinity;

    /// <summary>How long the player has to leave it alone first, in seconds; 0 once they have.</summary>
    private double pause;

    /// <summary>It does something else from now on. Players need time to read that, and have to pause as long if they have just pressed it.</summary>
    /// <param name="consequence">What a press brings now; none if they know what it does. Whoever goes on pressing has to pause even so.</param>
    public void Change(Consequence consequence)
    {
        // Players see it with the next frame, however long this one takes.
        readFrom = double.PositiveInfinity;
        Engine.Current.Context.Post(_ => readFrom = Time.Unscaled + consequence.TimeToRead(), null);
        pause = Math.Max(pause, consequence.TimeToRead());
    }

    /// <summary>To be asked at each press, also at those that do nothing.</summary>
    /// <returns>Whether it was too early.</returns>
    public bool RefuseIfHasty()
    {
        // By a key it is pressed now.
        var now = Engine.Current.Input.PointedAt;

        // A second press may be the other half of a double one. Whoever goes on after that doesn't look.
        pause = now < pressedAt + pause ? Consequence.Costly.TimeToRead() : 0;
        pressedAt = now;
        var isHasty = now < readFrom + (pause > 0 ? longestHabit : 0);
        pause = isHasty ? pause : 0;
        return isHasty;
    }
}
