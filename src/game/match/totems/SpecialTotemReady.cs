namespace vantrel.match.totems;

/// <summary>Says when a totem can speak. Some lines of the match wait for it.</summary>
public sealed class SpecialTotemReady : Component
{
    /// <summary>Which totem it is.</summary>
    [Authored]
    public string TotemTag = "";

    public bool Ready { get; private set; }

    /// <summary>Called by the totem's animator.</summary>
    public void Event_Ready() => Ready = true;
}
