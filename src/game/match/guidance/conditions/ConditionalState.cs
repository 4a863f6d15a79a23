namespace vantrel.match.guidance.conditions;

/// <summary>A state in which a match can be, as the server names it. It is never in one that this client doesn't know.</summary>
[TypeHinting("name")]
public class ConditionalState
{
    public virtual bool Satisfied() => false;
}

public sealed class AndConditionalEvent : ConditionalState
{
    [JsonName("subEvents")]
    public ConditionalState[] SubEvents { get; set; } = [];

    public override bool Satisfied() => Array.TrueForAll(SubEvents, static state => state.Satisfied());
}

public sealed class OrConditionalEvent : ConditionalState
{
    [JsonName("subEvents")]
    public ConditionalState[] SubEvents { get; set; } = [];

    public override bool Satisfied() => Array.Exists(SubEvents, static state => state.Satisfied());
}

public sealed class NotConditionalEvent : ConditionalState
{
    [JsonName("subEvent")]
    public ConditionalState SubEvent { get; set; } = new();

    public override bool Satisfied() => !SubEvent.Satisfied();
}
