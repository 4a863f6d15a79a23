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

    /// <summary>The player hasn't paused since it changed by itself.</summary>
    private bool goesOnPressing;

    /// <summary>It does something else from now on.</summary>
    /// <param name="consequence">What that brings.</param>
    /// <param name="isExpected">Whether it follows from what the player has just done. Otherwise they also have to pause before a press counts.</param>
    public void Change(Consequence consequence, bool isExpected)
    {
        // Players see it with the next frame, however long this one takes.
        readFrom = double.PositiveInfinity;
        Engine.Current.Context.Post(_ => readFrom = Time.Unscaled + consequence.TimeToRead(), null);
        goesOnPressing |= !isExpected;
    }

    /// <summary>To be asked at each press, also at those that do nothing.</summary>
    /// <returns>Whether it was too early.</returns>
    public bool RefuseIfHasty()
    {
        // By a key it is pressed now.
        var now = Engine.Current.Input.PointedAt;
        goesOnPressing &= now < pressedAt + Consequence.Costly.TimeToRead();
        pressedAt = now;
        var isHasty = now < readFrom + (goesOnPressing ? longestHabit : 0);
        goesOnPressing &= isHasty;
        return isHasty;
    }
}
