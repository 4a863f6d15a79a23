using vantrel.cards;
using vantrel.decks.edit.filters;
using vrk.engine.drawing;

namespace vantrel.decks.edit.controls;

/// <summary>
/// Draws one stone of all chosen colours: each picture covers a part of the one before it. While nothing is chosen it has all five.
/// </summary>
public sealed class FillColorImagesByActiveFilters : VersionedSubscriber<ColorFilterData>
{
    private static readonly Colors[] all = [Colors.Fire, Colors.Time, Colors.Justice, Colors.Primal, Colors.Shadow];

    [Authored]
    private ColorToFilledImage[] filledImagesByColor = [];

    [Authored]
    private SceneObject?[] objectsToActivateWithActiveFilters = [];

    protected override void dirtyUpdate()
    {
        IReadOnlyCollection<Colors> shown = Model!.FilteringActive ? [.. Model.SelectedValues] : all;
        var before = 0;

        foreach (var entry in filledImagesByColor)
        {
            var isShown = shown.Contains(entry.Color);
            entry.Image.Enabled = isShown;
            entry.Image.Fill = isShown ? 1 - (before++ / (float)shown.Count) : 0;
        }

        foreach (var marker in objectsToActivateWithActiveFilters)
        {
            if (marker.Exists())
            {
                marker.SetActive(Model.FilteringActive);
            }
        }
    }
}
