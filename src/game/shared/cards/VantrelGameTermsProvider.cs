using vrk.core.gameTerms;
using vrk.engine.animation;

namespace vantrel.cards;

/// <summary>The terms that cards are made of, in sets that are always there and filled as soon as the server has told the terms.</summary>
public sealed class VantrelGameTermsProvider : GameTermsProvider
{
    public readonly HashSet<string> BattleSkills = [];
    public readonly HashSet<string> GameTerms = [];
    public readonly HashSet<string> Keywords = [];
    public readonly HashSet<string> Statuses = [];
    public readonly HashSet<string> Subtypes = [];
    public readonly HashSet<string> SuppressEffects = [];

    /// <summary>The keys of the texts that name the keywords.</summary>
    public readonly Dictionary<string, string> KeywordLocKeys = [];

    /// <summary>The keys of the texts that name the subtypes.</summary>
    public readonly Dictionary<string, string> SubtypeLocKeys = [];

    /// <summary>The animators' parameters for the statuses.</summary>
    public readonly Dictionary<string, int> StatusAnimatorHashes = [];

    public readonly Dictionary<string, int> SuppressEffectAnimatorHashes = [];

    private ulong cachedVersion;

    protected override void OnFrame()
    {
        if (!Initialized || cachedVersion == Version)
        {
            return;
        }

        fill(BattleSkills, "battleskills");
        fill(GameTerms, "gameterms");
        fill(Keywords, "keywords");
        fill(Statuses, "statuses");
        fill(Subtypes, "subtypes");
        fill(SuppressEffects, "suppresseffects");
        fill(KeywordLocKeys, Keywords, static keyword => $"enum.vantrel.enums.Keywords.{keyword}");
        fill(SubtypeLocKeys, Subtypes, static subtype => $"enum.vantrel.enums.Subtypes.{subtype}");
        fill(StatusAnimatorHashes, Statuses, Animator.HashOf);
        fill(SuppressEffectAnimatorHashes, SuppressEffects, Animator.HashOf);
        cachedVersion = Version;
    }

    private static void fill<T>(Dictionary<string, T> map, HashSet<string> terms, Func<string, T> make)
    {
        map.Clear();

        foreach (var term in terms)
        {
            map.Add(term, make(term));
        }
    }

    private void fill(HashSet<string> set, string context)
    {
        set.Clear();
        set.UnionWith(GetGameTerms(context));
    }
}
