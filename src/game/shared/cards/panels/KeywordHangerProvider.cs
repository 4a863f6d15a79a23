using vantrel.cards.data;
using vantrel.match;
using vrk.core.match;

namespace vantrel.cards.panels;

/// <summary>Explains a card's keywords, but for those that a card in play has among its statuses: these are explained there.</summary>
public sealed class KeywordHangerProvider : HangerProvider
{
    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (mozTarget.TryGetOne<CardTextLookup>() is not { Keywords: var keywords })
        {
            return;
        }

        var entity = mozTarget.TryGetOne<EntityComponent>();
        var statuses = mozTarget.TryGetOne<CardStatusData>();

        for (var i = 0; i < keywords.Count; i++)
        {
            var keyword = keywords[i];
            var isStatus = entity is not null && keywords.InPlay && statuses?.CardStatuses.Contains(keyword) == true;

            if (!isStatus && !(EntityUtil.IsPlayer(entity) && keywords.CheckForTriggeredStatuses(keyword)))
            {
                explain(hangers, textOf(mozTarget, keyword, keywords.GetKeywordCount(keyword)), HangerEntry.Skill + i);
            }
        }
    }

    /// <summary>A few keywords say more where there are several of them, or something else on spells.</summary>
    private static string textOf(DataComposition card, string keyword, int count) => keyword switch
    {
        "Warcry" or "Nomad" when count > 1 => L.LT($"hanger.gameterms.{keyword}.description.multi", count),
        "Revenge" when card.TryGetOne(out CardTypeData? type) =>
            find($"hanger.gameterms.revenge.description.{(type.HasSubtype("Spell") ? "spell" : "unit")}", keyword),
        _ => explanationOf(keyword),
    };

    private static string find(string key, string keyword) => L.TryLocalize(key, out var text) ? text : explanationOf(keyword);
}
