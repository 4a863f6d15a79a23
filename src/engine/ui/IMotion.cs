namespace vrk.engine.ui;

/// <summary>Something of the UI that moves or changes its colours for a while.</summary>
internal interface IMotion
{
    /// <summary>Goes on by so many seconds of unscaled time.</summary>
    /// <returns>Whether there is more to come.</returns>
    bool Step(float seconds);
}
