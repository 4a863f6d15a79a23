using vantrel.cards;
using vantrel.cards.data;
using vrk.engine.animation;

namespace vantrel.collection.sources;

/// <summary>
/// Shows whether the card is an ordinary one of its set, or a print that was given away. Other servers have such prints; ours gives away cards of
/// its sets.
/// </summary>
public sealed class SetupSetLinkAnimator : Subscriber<CardTypeData>
{
    [Authored]
    private Animator setLinkAnimator = null!;

    [Authored]
    private string mainSetBoolParamName = "Set";

    [Authored]
    private string promoBoolParamName = "Promo";

    protected override void modelChanged()
    {
        var isPromo = Model!.Rarity == Rarities.Weekly && Model.TryGetOne<CardSourceData>()?.SetData.SetNumbers.Contains(Model.SetNumber) == true;
        setLinkAnimator.SetBool(mainSetBoolParamName, !isPromo);
        setLinkAnimator.SetBool(promoBoolParamName, isPromo);
    }
}
