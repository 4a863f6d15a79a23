namespace vantrel.start;

/// <summary>
/// Has the game look for answers of the servers much more often than the screen shows a picture, from when its object becomes active.
/// After a while that ends: a player who waits so long doesn't notice the difference, and the machine can rest.
/// </summary>
public sealed class Haste : Component
{
    private double begun;
    private bool isHurrying;

    /// <summary>How long it lasts, in seconds.</summary>
    [Authored]
    public double Longest { get; set; } = 10;

    protected override void OnEnabled()
    {
        begun = Time.Unscaled;
        hurry(true);
    }

    protected override void OnFrame() => hurry(Time.Unscaled < begun + Longest);

    protected override void OnDisabled() => hurry(false);

    private void hurry(bool isNeeded)
    {
        if (isNeeded != isHurrying)
        {
            isHurrying = isNeeded;
            Engine.Current.Clock.HastyUsers += isNeeded ? 1 : -1;
        }
    }
}
