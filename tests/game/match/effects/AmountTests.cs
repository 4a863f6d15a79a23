/*
 * Checks the text that a waiting effect's mark shows for given attributes, and that the mark hides
 * when there is nothing to say.
 */
using vantrel.cards.archetypes;
using vantrel.match.effects.amounts;
using vrk.core.attributes;
using vrk.engine.drawing;

namespace vantrel.match.tests.effects;

/// <summary>What a spell that waits will do is read on its target.</summary>
public sealed class AmountTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    /// <summary>
    /// Each row pairs the text with the attributes behind it. Health alone still names strength, as
    /// +0, and a counter of zero is shown as x0, while no attributes give an empty text.
    /// </summary>
    public static TheoryData<string, BaseAttribute[]> Amounts => new()
    {
        { "3", [VantrelAttributes.DamageAmt.Factory(3)] },
        { "+1/-2", [VantrelAttributes.Strength.Factory(1), VantrelAttributes.Health.Factory(-2)] },
        { "+0/+3", [VantrelAttributes.Health.Factory(3)] },
        { "x0", [VantrelAttributes.GenericCounters.Factory(0)] },
        { "", [] },
    };

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Amounts))]
    public void Mark_SaysWhatWillHappen(string expected, BaseAttribute[] attributes)
    {
        var mark = game.Load<SubscriptionProvider>("StackEffects/stackFX_fire").Copy();
        mark.Data = new DataComposition(Array.ConvertAll(attributes, EffectAttributeComponentFactory.GetComponent));
        game.RunFrame();

        Assert.Equal(expected, game.Find<Text>().Value);
        // An empty text must also switch the amount's object off.
        Assert.Equal(expected.Length > 0, game.Find<Transform>("amount").Object.ActiveInHierarchy);
    }
}
