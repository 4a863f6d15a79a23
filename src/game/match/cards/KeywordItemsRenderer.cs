using vantrel.cards;
using vantrel.cards.data;
using vrk.core.pooling;
using vrk.engine.drawing;

namespace vantrel.match.cards;

/// <summary>Shows the icon of a unit's foremost keyword or game term, as long as it counts.</summary>
public sealed class KeywordItemsRenderer : Subscriber
{
    /// <summary>Those that have an icon.</summary>
    [Authored]
    private List<KeywordRendererData> rendererData = [];

    /// <summary>Shows only with an icon.</summary>
    [Authored]
    private SceneObject badge = null!;

    [Authored]
    private Icon icon = null!;

    private CardTextLookup? cardTextLookup;
    private CardStatusData? statuses;
    private ulong cachedVersion;

    private ulong version => cardTextLookup!.Version + statuses!.Version;

    /// <summary>Whether a keyword has an icon.</summary>
    public bool DisplayKeyword(string keyword) => symbolOf(keyword) is not null;

    protected override void onEnable() => cachedVersion = 0;

    protected override void dataChanged()
    {
        cardTextLookup = Data!.TryGetOne<CardTextLookup>();
        statuses = Data.TryGetOne<CardStatusData>();
        draw();
    }

    protected override void update()
    {
        if (cardTextLookup is not null && statuses is not null && version != cachedVersion)
        {
            draw();
        }
    }

    private void draw()
    {
        using var candidates = PooledList<string>.Get();

        if (cardTextLookup is not null && statuses is not null)
        {
            cachedVersion = version;

            for (int i = 0, count = cardTextLookup.Keywords.Count; i < count; i++)
            {
                candidates.Add(cardTextLookup.Keywords[i]);
            }

            foreach (var term in Data!.TryGetOne<HangerData>()?.KeywordsAndGameTerms ?? [])
            {
                if (Finder.FindOrThrow<VantrelGameTermsProvider>().GameTerms.Contains(term))
                {
                    candidates.Add(term);
                }
            }
        }

        candidates.Sort(KeywordAndGameTermSortOrder.Sort);
        var symbol = candidates.Find(term => DisplayKeyword(term) && counts(term)) is { } picked ? symbolOf(picked) : null;
        badge.SetActive(symbol is not null);
        icon.Symbol = symbol ?? "";
    }

    /// <summary>What is used up has no icon any more.</summary>
    private bool counts(string term) => term switch
    {
        "Killer" or "BattleSkillA" or "BattleSkillF" => statuses!.CardStatuses.Contains(term),
        "Revenge" => !statuses!.CardStatuses.Contains("Revenged"),
        "Deadly" => !statuses!.SuppressEffects.Contains("DeadlyDoesntAffectDamage"),
        _ => true,
    };

    private string? symbolOf(string term) => rendererData.Find(known => known.KeywordOrGameTerm == term)?.Symbol;

    public sealed class KeywordRendererData
    {
        [Authored]
        public string KeywordOrGameTerm = "";

        [Authored]
        public string Symbol = "";
    }
}
