/*
 * Numbers the modes from 0 to 15 without a gap; an unset value reads as Campaign, since None is 8.
 */
namespace vantrel.cards;

/// <summary>What a game is played for.</summary>
[TextKey("vantrel.enums.GameModes")]
public enum GameModes
{
    Campaign = 0,
    Casual = 1,
    Draft = 2,
    Forge = 3,
    Gauntlet = 4,
    Ranked = 5,
    Demo = 6,
    Challenge = 7,
    None = 8,
    Story = 9,
    Event = 10,
    Puzzle = 11,
    SpectatedGame = 12,
    Expedition = 13,
    Crucible = 14,
    ChapterBattle = 15,
}
