using vantrel.match.guidance.conditions;

namespace vantrel.match.guidance.events;

/// <summary>The player takes back what they have begun.</summary>
public sealed class CancelClick : ClientEvent
{
    /// <summary>Empty for any.</summary>
    [JsonName("phase")]
    public string? Phase { get; set; }
}

/// <summary>Counts only while the match is in certain states.</summary>
public abstract class StateCheckEvent : ClientEvent
{
    [JsonName("stateChecks")]
    public ConditionalState[] StateChecks { get; set; } = [];

    public bool Allowed() => Array.TrueForAll(StateChecks, static state => state.Satisfied());
}

/// <summary>The player goes on with what they have chosen, or passes.</summary>
public sealed class ContinueClick : StateCheckEvent
{
    /// <inheritdoc cref="CancelClick.Phase"/>
    [JsonName("phase")]
    public string? Phase { get; set; }
}

/// <summary>The player ends their turn.</summary>
public sealed class EndTurnClick : StateCheckEvent
{
    /// <inheritdoc cref="CancelClick.Phase"/>
    [JsonName("phase")]
    public string? Phase { get; set; }
}
