using vantrel.cards.data;
using vantrel.match.effects;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>Tells the animator beside it the keywords that change how a unit stands on the board. Who gets wings rises with a gust.</summary>
public sealed class UnitAnimateKeywords : VersionedSubscriber<CardTextLookup>
{
    private static readonly int flying = Animator.HashOf("Flying");
    private static readonly int unblockable = Animator.HashOf("Unblockable");

    /// <summary>Null until it was seen once: who comes flying hasn't just learned it.</summary>
    private bool? flew;

    private CardStatusData? status;

    protected override ulong version => base.version + Versions.Of(status);

    protected override void modelChanged() => (flew, status) = (null, Model!.TryGetOne<CardStatusData>());

    protected override void dirtyUpdate()
    {
        var animator = Object.GetComponent<Animator>()!;
        var flies = Model!.Keywords.HasKeyword("Flying") && !isKeptDown();
        animator.SetBool(flying, flies);
        animator.SetBool(unblockable, Model.Keywords.HasKeyword("Unblockable"));

        if (flies && flew == false && Model.TryGetOne(out EntityComponent? unit))
        {
            EffectManager.Play(unit, EffectLookup.Find("GainsFlying"), follows: true);
        }

        flew = flies;
    }

    private bool isKeptDown() => status is not null && (status.SuppressEffects.Contains("CannotFly") || status.CardStatuses.Contains(ShiftData.Name));
}
