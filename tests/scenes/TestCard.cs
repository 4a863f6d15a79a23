using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.cards;
using vrk.core.attributes;
using vrk.core.ui.text;
using vrk.core.ui.text.nodes;

namespace vantrel.scenes;

/// <summary>Shows a text on a card with values that can be changed by hand.</summary>
public sealed class TestCard : Component
{
    private readonly MutableAttributes attributes = new();
    private readonly HashSet<BaseAttribute> tracked = [];

    [Authored]
    private CardFace face = null!;

    /// <summary>The key of the text.</summary>
    [Authored]
    private string text = "";

    private ulong shownVersion;

    public void SetDamage(float damage) => attributes.SetAttribute(VantrelAttributes.DamageAmt, (int)damage);

    public void SetFlying(bool flies) => attributes.SetAttribute(VantrelAttributes.KeywordList, flies ? ["Flying"] : []);

    protected override void OnCreated()
    {
        SetDamage(2);
        SetFlying(true);
    }

    protected override void OnFrame()
    {
        var version = L.Version;

        foreach (var attribute in tracked)
        {
            version += attribute.Version;
        }

        if (version != shownVersion)
        {
            shownVersion = version;
            face.Rules = DynamicTextParser.ParseText(L.LT(text), evaluate);
        }
    }

    private IValueNode evaluate(string token) => token == ".Contains"
        ? new Function("Contains", 1, TextFunctions.Contains)
        : VantrelDynamicTextParser.ParseTokenToEntityValue(token, tracked, VantrelAttributes.Definitions, null, null, [attributes]);
}
