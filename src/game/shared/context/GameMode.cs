using vantrel.cards;

namespace vantrel.context;

/// <summary>What the match is played for to which a screen belongs.</summary>
public sealed class GameMode : DataComponent
{
    public GameModes Mode { get; set; } = GameModes.None;

    public override string ToString() => $"[GameMode: {Mode}]";
}
