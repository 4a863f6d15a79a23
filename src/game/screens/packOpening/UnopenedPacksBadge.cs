using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.packOpening;

/// <summary>Says how many packs wait for the player, and nothing while there are none.</summary>
public sealed class UnopenedPacksBadge : VersionedSubscriber<UnopenedPackCount>
{
    [Authored]
    private SceneObject badge = null!;

    [Authored]
    private Text text = null!;

    protected override void dirtyUpdate()
    {
        badge.SetActive(Model!.OpenableCount > 0);
        text.Value = Model.OpenableCount.ToString(CultureInfo.CurrentCulture);
    }
}
