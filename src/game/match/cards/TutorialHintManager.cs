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

    /// <summary>What lies over it.</summary>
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
        }

        hints.SetActive(isShown);
    }

    private static bool isUnitInPlay(DataComposition? shown) =>
        shown?.TryGetOne<EntityComponent>() is { } entity && EntityUtil.IsField(entity.Parent) && shown.TryGetOne<CardTypeData>()?.CardType == CardTypes.Unit;
}
