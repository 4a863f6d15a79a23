using vrk.core.binding;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vantrel.cards.zoom;

/// <summary>Lets players look more closely at the card that its object shows. Pointers have to meet that object.</summary>
public sealed class TilePositionReporter : Subscriber, IMozSource
{
    [Authored]
    private MOZType MOZBehavior = MOZType.HangersOnly;

    [Authored]
    private MOZPosition MOZLocation = MOZPosition.PreferCenter;

    [Authored]
    private float delay = 0.4f;

    /// <summary>Where it stands between others that nothing should cover.</summary>
    [Authored]
    private RectTransform? placeInRow;

    public MozSource? CurrentMozSource => Data is null ? null
        : new MozSource(Data, (RectTransform)Transform, MOZBehavior, MOZLocation, delay) { Row = findRow() };

    private ScreenRect? findRow()
    {
        if (!placeInRow.Exists())
        {
            return null;
        }

        var row = MozSource.AreaOf(placeInRow);

        foreach (var other in placeInRow.Parent!.Children)
        {
            row = row.Encapsulate(MozSource.AreaOf((RectTransform)other));
        }

        return row;
    }
}
