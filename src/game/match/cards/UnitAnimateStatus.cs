using vantrel.cards;
using vantrel.cards.data;
using vrk.core.animation;
using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>
/// Tells the animator beside it which statuses a card has, which effects are suppressed on it and how many keywords it has.
/// Its parameters are called like the terms; those that it lacks don't matter.
/// </summary>
public sealed class UnitAnimateStatus : VersionedSubscriber<CardStatusData>
{
    private static readonly int keywordCount = Animator.HashOf("KeywordCount");

    private Animator animator = null!;
    private VantrelGameTermsProvider terms = null!;
    private CardTextLookup? cardTextData;

    protected override ulong version => base.version + Versions.Of(cardTextData) + terms.Version;

    protected override void start()
    {
        animator = Object.GetComponent<Animator>()!;
        terms = Finder.FindOrThrow<VantrelGameTermsProvider>();
    }

    protected override void modelChanged() => cardTextData = Model!.TryGetOne<CardTextLookup>();

    protected override void dirtyUpdate()
    {
        set(terms.StatusAnimatorHashes, Model!.CardStatuses);
        set(terms.SuppressEffectAnimatorHashes, Model.SuppressEffects);

        if (animator.HasProperty(keywordCount))
        {
            animator.SetInteger(keywordCount, cardTextData?.Keywords.Count ?? 0);
        }
    }

    private void set(Dictionary<string, int> parameters, string[] present)
    {
        foreach (var (term, parameter) in parameters)
        {
            if (animator.HasProperty(parameter))
            {
                animator.SetBool(parameter, present.Contains(term));
            }
        }
    }
}
