using vantrel.cards.data;
using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>Tells the animator beside it the keywords that change how a unit stands on the board.</summary>
public sealed class UnitAnimateKeywords : VersionedSubscriber<CardTextLookup>
{
    private static readonly int flying = Animator.HashOf("Flying");
    private static readonly int unblockable = Animator.HashOf("Unblockable");

    protected override void dirtyUpdate()
    {
        var animator = Object.GetComponent<Animator>()!;
        animator.SetBool(flying, Model!.Keywords.HasKeyword("Flying"));
        animator.SetBool(unblockable, Model.Keywords.HasKeyword("Unblockable"));
    }
}
