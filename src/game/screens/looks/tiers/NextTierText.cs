using vantrel.data;
using vrk.engine.drawing;

namespace vantrel.looks.tiers;

/// <summary>Says how much players lack for the next tier. Who has the last one reads nothing.</summary>
public sealed class NextTierText : VersionedSubscriber<ProgressLookup>
{
    /// <summary>The key of the text, with {0} for what is missing and {1} for the tier.</summary>
    [Authored]
    private string format = "";

    [Authored]
    private Text text = null!;

    /// <summary>All that is there to see of the way.</summary>
    [Authored]
    private SceneObject way = null!;

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate()
    {
        var missing = (int)(Model!.Max - Model.Current);
        way.SetActive(missing > 0);
        text.Value = L.LT(format, missing, L.LT(TieredProductData.TIER_TITLE_KEY, Model.GetOne<NameLookup>().Name));
    }
}
