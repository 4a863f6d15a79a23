using System.Globalization;
using vantrel.cards.data;
using vrk.engine.drawing;

namespace vantrel.match.effects.marks;

/// <summary>Says how far an ability of a unit has counted, and by a sign of its own what it counts.</summary>
public sealed class PlaymatCountingChildTokenEffect : VersionedSubscriber<CountingChildEffectData>
{
    private const string vfxTagNamePrefix = "CountingChild_";

    [Authored]
    private Text count = null!;

    [Authored]
    private Transform place = null!;

    /// <summary>The signs, each with the name that the server has for what is counted.</summary>
    [Authored]
    private SceneObject[] subeffects = [];

    private SceneObject? shown;

    protected override void dataChanged()
    {
        base.dataChanged();

        if (shown.Exists())
        {
            shown.Destroy();
            shown = null;
        }

        var name = Data!.TryGetOne<VfxTagsData>()?.VfxTags?.FirstOrDefault(static tag => tag.StartsWith(vfxTagNamePrefix, StringComparison.Ordinal));

        if (Array.Find(subeffects, sign => sign.Name == name) is var sign && sign.Exists())
        {
            shown = sign.Copy(place);
        }
    }

    protected override void dirtyUpdate() => count.Value = string.Create(CultureInfo.CurrentCulture, $"{Model!.CurrentCount}/{Model.TotalCount}");
}
