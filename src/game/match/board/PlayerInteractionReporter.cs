/*
 * Reports the start and end of a card's large view to the session. A start passes a minimum delay
 * and mayBeTold before it reaches report, while a stop goes there directly as null. There the
 * state of the match is checked, and whatever equals the last id sent is left out.
 */
using vantrel.match.guidance;
using vantrel.match.guidance.triggers;
using vantrel.match.messages;
using vantrel.match.selection;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;

namespace vantrel.match.board;

/// <summary>Tells the server at which card the player looks, for the opponent to see.</summary>
public sealed class PlayerInteractionReporter : Component
{
    /// <summary>Whether nothing is told to a computer.</summary>
    [Authored]
    private bool suppressInPVE = true;

    /// <summary>
    /// With 0.15, a start 0.10 seconds after the last counted one isn't reported; one after 0.20
    /// is.
    /// </summary>
    [Authored]
    private float minDurationBetweenCardInteractionReportsSecs = 0.15f;

    /// <summary>
    /// Makes the first start pass the delay, whatever the clock says.
    /// </summary>
    private double lastReport = double.NegativeInfinity;
    private EntityID? lastReportedEntityID;

    /// <summary>For the beginning of the large view of a card.</summary>
    public void OnPlayerMozStarts(DataComposition card)
    {
        if (card.TryGetOne<EntityComponent>() is not { } entity)
        {
            return;
        }

        // Comes before the delay and mayBeTold, so guidance hears of starts that the opponent
        // doesn't.
        ClientEventResponder.Tell(new ZoomTrigger(entity.EntityID));

        if (Time.Unscaled - lastReport >= minDurationBetweenCardInteractionReportsSecs && mayBeTold(entity))
        {
            lastReport = Time.Unscaled;
            // A card attached to a player is reported as that player.
            report(EntityUtil.IsPlayer(entity.Parent) ? entity.Parent : entity);
        }
    }

    public void OnPlayerMozStops(DataComposition card) => report(null);

    /// <summary>Cards in piles are nobody's business.</summary>
    private static bool mayBeTold(EntityComponent entity) =>
        EntityUtil.IsPlayer(entity) || EntityUtil.IsPlayer(entity.Parent) || EntityUtil.AreaOf(entity.Parent) is EntityUtil.HAND or EntityUtil.FIELD;

    private void report(EntityComponent? entity)
    {
        var match = CurrentMatch.Instance;

        // A stop after an untold start compares null with null and ends here. The dialog check
        // spares null, so a stop still gets out while a dialog is open.
        if (entity?.EntityID == lastReportedEntityID
            || !(Finder.TryFind(out SessionProvider? session) && session.Initialized)
            || !match.Exists() || match is { GameID: null } or { EndMsg: not null } or { IsObserving: true }
            || (suppressInPVE && !match.IsPVPGame)
            || match.AnimationEntities?.Player1.Player is not { } player
            || (entity is not null && Finder.TryFind(out Selection? selection) && PromptUtil.IsForDialog(selection.CurrentChoice)))
        {
            return;
        }

        // Set only once the checks are passed, so a held back report doesn't count as sent.
        lastReportedEntityID = entity?.EntityID;
        session.Write(new PlayerInteractedWithEntity(
            match.GameID!, player.EntityID, entity?.EntityID, PlayerInteractedWithEntity.FLAVOR_INTERACTION_WITH_CARD));
    }
}
