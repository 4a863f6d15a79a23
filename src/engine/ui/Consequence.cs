namespace vrk.engine.ui;

/// <summary>What a press brings that nobody wants by mistake. Players must have had the time to read what they press, and more where it costs more.</summary>
public enum Consequence
{
    /// <summary>Nothing: it counts at once.</summary>
    None,

    /// <summary>It can't be taken back, or leads away from what players should have seen.</summary>
    Lasting,

    /// <summary>It takes something that they own, or begins a match.</summary>
    Costly,
}

public static class Consequences
{
    /// <summary>How long it has to have been there before a press counts that was not aimed at it, in seconds.</summary>
    public static float TimeToRead(this Consequence consequence) => consequence switch
    {
        Consequence.Costly => 1,
        Consequence.Lasting => 0.5f,
        _ => 0,
    };
}
