using vrk.engine.drawing;

namespace vantrel.cards.render;

/// <summary>Sees to it that the still beside it never shows another card than the present one.</summary>
public sealed class CardStill : Subscriber
{
    /// <summary>Whether a slab in the card's colour stands there until the card is drawn. Else the card itself does, which takes longer.</summary>
    [Authored]
    private bool standsIn;

    protected override void dataChanged()
    {
        var still = Object.GetComponent<Still>()!;
        still.Forget();
        still.StandIn = standsIn ? CardLook.StandIn(CardLook.ColorsOf(Data!.TryGetOne<ColorsData>())) : null;
    }
}
