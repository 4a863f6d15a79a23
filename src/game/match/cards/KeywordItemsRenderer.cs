using vantrel.cards;
using vantrel.cards.data;
using vrk.core.pooling;
using vrk.core.sound;
using vrk.engine.drawing;

namespace vantrel.match.cards;

/// <summary>
/// Shows the icon of a unit's foremost keyword or game term, as long as it counts. One that the unit gains is heard, and its blade looks like
/// what it does.
/// </summary>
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

    /// <summary>The stone with the unit's strength.</summary>
    [Authored]
    private Icon blade = null!;

    [Authored]
    private Color doubleDamage;

    [Authored]
    private Color deadly;

    /// <summary>Of a blade that weakens whom it hits.</summary>
    [Authored]
    private Color decay;

    /// <summary>Shows what the blade does where the unit's icon is that of another keyword: not everybody tells the stones by their colors.</summary>
    [Authored]
    private SceneObject blow = null!;

    [Authored]
    private Icon blowIcon = null!;

    private readonly List<string> previousTerms = [];
    private Color plain;
    private CardTextLookup? cardTextLookup;
    private CardStatusData? statuses;
    private ulong cachedVersion;

    private ulong version => cardTextLookup!.Version + statuses!.Version;

    /// <summary>Whether a keyword has an icon.</summary>
    public bool DisplayKeyword(string keyword) => symbolOf(keyword) is not null;

    protected override void onEnable() => cachedVersion = 0;

    protected override void start() => plain = blade.Tint;

    protected override void dataChanged()
    {
        previousTerms.Clear();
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
        var picked = candidates.Find(term => DisplayKeyword(term) && counts(term));
        badge.SetActive(picked is not null);
        icon.Symbol = picked is null ? "" : symbolOf(picked)!;
        var (strike, color) = has("DoubleDamage") ? ("DoubleDamage", doubleDamage)
            : has("Deadly") ? ("Deadly", deadly)
            : has("BattleSkillE") ? ("BattleSkillE", decay)
            : ("", plain);
        blade.Tint = color;
        blow.SetActive(strike.Length > 0 && strike != picked && counts(strike));
        blowIcon.Symbol = symbolOf(strike) ?? "";

        if (picked is not null && previousTerms.Count > 0 && !previousTerms.Contains(picked))
        {
            AudioUtil.Play("match/gain");
        }

        previousTerms.Clear();
        previousTerms.Add("");
        previousTerms.AddRange(candidates);
    }

    private bool has(string keyword) => cardTextLookup?.Keywords.HasKeyword(keyword) == true;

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
