/*
 * Zooms in on a card and, while the player looks at it, puts its health back to the original
 * value. The zoom and the healing run side by side, and the command ends with the zoom.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.guidance.actions;
using vantrel.match.state;

namespace vantrel.match.guidance.popups;

/// <inheritdoc cref="ZoomAndRegenerate"/>
public sealed class ZoomAndRegenerateCommand(ZoomAndRegenerate action) : Command
{
    /// <summary>How long the player sees the wounds first, in seconds.</summary>
    private const float timeToSee = 0.8f;

    protected override IEnumerator execute()
    {
        if (AnimationMatchData.Find().Entities?.Find(action.EntityID) is not { } entity)
        {
            yield break;
        }

        var zoom = Finder.FindOrThrow<TutorialZoom>();
        entity.SetAttribute(VantrelAttributes.StatusList, []);
        // Started first, since the zoom returns only after a press. The pause in heal gives
        // ShowZoomTutorial time to set the entity that FakeRegenerateHealth needs.
        CommandUtil.Execute(heal(zoom));
        yield return zoom.ShowZoomTutorial(entity);
    }

    private static IEnumerator heal(TutorialZoom zoom)
    {
        yield return Pause.Seconds(timeToSee);
        zoom.FakeRegenerateHealth();
    }
}
