/*
 * Gives each step of a match a fixed number; an unset value reads as StartGame, which is 0.
 */
namespace vantrel.cards;

/// <summary>The steps of a match.</summary>
[TextKey("vantrel.enums.Phases")]
public enum Phases
{
    StartGame = 0,
    PlayerTurn = 1,
    StartPhase = 2,
    MainPhase = 3,
    EndPhase = 4,
    BattlePhase = 5,
    Attack = 6,
    RepeatAttack = 7,
    BlockPhase = 8,
    PreFightStack = 9,
    FightPhase = 10,
    Sideboard = 11,
    DuelPhase = 12,
}
