namespace vantrel.cards.data;

/// <summary>The order in which a card's face shows the badges of its keywords and game terms.</summary>
public static class KeywordAndGameTermSortOrder
{
    public static int Sort(string a, string b) => valueOf(a).CompareTo(valueOf(b));

    private static int valueOf(string name) => name switch
    {
        "Quickdraw" => 2,
        "Killer" => 3,
        "BattleSkillA" => 4,
        "BattleSkillG" => 5,
        "BattleSkillH" => 6,
        "Overwhelm" => 7,
        "Lifesteal" => 8,
        "Endurance" => 9,
        "Warcry" => 10,
        "BattleSkillF" => 11,
        "BattleSkillD" => 12,
        "Entomb" => 13,
        "GameTermA" => 14,
        "Revenge" => 15,
        "Reckless" => 16,
        "Deadly" => 17,
        "BattleSkillE" => 18,
        "DoubleDamage" => 19,
        _ => 1,
    };
}
