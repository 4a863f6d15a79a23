using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.cards;

/// <summary>In matches that introduce players, says on the large copy of a unit in play what its numbers mean.</summary>
public sealed class TutorialHintManager : Component
{
    [Authored]
    private MatchMOZ zoom = null!;

    /// <summary>The large card.</summary>
    [Authored]
    private Transform card = null!;

    /// <summary>What stands below its numbers, and reaches around the card.</summary>
    [Authored]
    private SceneObject hints = null!;

    protected override void OnLateFrame()
    {
        var isShown = zoom.MozCard is not null
            && isUnitInPlay(zoom.CurrentMOZTarget)
            && Finder.TryFind(out CurrentMatch? match)
            && match.Settings.ShowTutorialHangers;

        if (isShown)
        {
            hints.Transform.Position = card.Position;
            keepOnScreen((RectTransform)hints.Transform);
        }

        hints.SetActive(isShown);
    }

    /// <summary>Below a card at the foot of the screen there is no room.</summary>
    private static void keepOnScreen(RectTransform hints)
    {
        var below = ((RectTransform)hints.Parent!).Rect.YMin - (hints.LocalPosition.Y + hints.Rect.YMin);
        hints.LocalPosition += new Vector3(0, MathF.Max(0, below), 0);
    }

    private static bool isUnitInPlay(DataComposition? shown) =>
        shown?.TryGetOne<EntityComponent>() is { } entity && EntityUtil.IsField(entity.Parent) && shown.TryGetOne<CardTypeData>()?.CardType == CardTypes.Unit;
}
