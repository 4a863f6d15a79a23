namespace vantrel.match.hud;

/// <summary>Whose clocks a view reads.</summary>
public enum TimerType
{
    Player1 = 0,
    Player2 = 1,
    Playmat = 2,
}
