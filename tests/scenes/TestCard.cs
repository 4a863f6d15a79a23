/*
 * Puts made-up damage and the Flying keyword on the archetype of the authored card when it starts,
 * and again whenever a setter is called. Both setters go through change, which needs the card's
 * Data to be there.
 */
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.scenes;

/// <summary>Changes the values that a card's text speaks of.</summary>
public sealed class TestCard : Component
{
    [Authored]
    private SubscriptionProvider card = null!;

    /// <summary>
    /// The cast drops the fraction: 2.9 becomes 2.
    /// </summary>
    public void SetDamage(float damage) => change(VantrelAttributes.DamageAmt.Factory((int)damage));

    public void SetFlying(bool flies) => change(VantrelAttributes.KeywordsAndGameTermsHanger.Factory(flies ? ["Flying"] : []));

    protected override void OnStarted()
    {
        SetDamage(2);
        SetFlying(true);
    }

    private void change(BaseAttribute attribute) =>
        card.Data!.GetOne<ArchetypeComponent>().UpdateAttributes(new ReadOnlyAttributes([attribute]));
}
