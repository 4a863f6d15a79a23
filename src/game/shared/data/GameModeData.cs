using vantrel.cards;

namespace vantrel.data;

/// <summary>What a game is played for, or the choice of it.</summary>
public sealed class GameModeData(GameModes mode) : VersionedDataComponent
{
    private GameModes mode = mode;

    public GameModes Mode
    {
        get => mode;
        set => change(ref mode, value);
    }

    public override string ToString() => $"GameModeData: {mode}";
}
