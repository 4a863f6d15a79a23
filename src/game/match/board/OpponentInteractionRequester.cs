/*
 * Turns messages about what the opponent looks at into a mark on a card. The handlers, registered
 * in start and removed in onDestroy, only store an entity in currentlyInteractedEntity;
 * updateCards then sets the mark on that entity's configuration at each update. The entity stays
 * until another message replaces or clears it, or until updateCards drops it because the match
 * isn't ready or the board is busy.
 */
using vantrel.match.flow;
using vantrel.match.messages;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.util;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.board;

/// <summary>Marks the card that the opponent looks at. Of those in a hand it is any: nobody may learn which.</summary>
public sealed class OpponentInteractionRequester : RenderRequester
{
    /// <summary>Whether nothing is marked while something happens on the board.</summary>
    [Authored]
    private bool suppressDuringAnimationTimelineActivity = true;

    private AnimationMatchData match = null!;
    private SessionProvider? session;
    /// <summary>
    /// Looked up by isActive when first needed, and again if the one found is gone; while there is
    /// none, the board counts as quiet.
    /// </summary>
    private MatchCommandQueue? happenings;
    private EntityComponent? currentlyInteractedEntity;

    public override int Layer => (int)MatchCardLayer.OpponentInteractions;

    /// <summary>Whether something happens on the board.</summary>
    private bool isActive => (happenings.Exists() || Finder.TryFind(out happenings)) && happenings.Active;

    /// <summary>Whether the opponent may know more than the player has seen.</summary>
    private bool isBehind => isActive || (match.GameID is { } game && Finder.TryFind(out MatchQueues? told) && told.GetCount(game) > 0);

    protected override void start()
    {
        match = AnimationMatchData.Find();

        // Without a session nothing is registered, and onDestroy has nothing to remove.
        if (Finder.TryFind(out session))
        {
            session.AddListener<PlayerInteractedWithEntityEffect>(handle);
            session.AddListener<PlayerInteractedWithEntityEffectV2>(handle);
            session.AddListener<PlayerStoppedInteractingEffect>(handle);
        }
    }

    protected override void onDestroy()
    {
        if (session.Exists())
        {
            session.RemoveListener<PlayerInteractedWithEntityEffect>(handle);
            session.RemoveListener<PlayerInteractedWithEntityEffectV2>(handle);
            session.RemoveListener<PlayerStoppedInteractingEffect>(handle);
        }
    }

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (currentlyInteractedEntity is null)
        {
            return;
        }

        if (!match.Initialized || (suppressDuringAnimationTimelineActivity && isActive))
        {
            // It isn't made up for later: the opponent has looked on by then.
            currentlyInteractedEntity = null;
        }
        else if (cards.TryGetValue(currentlyInteractedEntity.Composition!, out var shown) && shown is VantrelMatchConfiguration card)
        {
            card.OpponentInteracting = true;
        }
    }

    /// <summary>
    /// A missing or empty id takes the mark away, as does an id that find doesn't know.
    /// </summary>
    private void handle(PlayerInteractedWithEntityEffect message) =>
        currentlyInteractedEntity = message.EntityID is { } id && !id.IsEmptyGUID() ? find(id) : null;

    private void handle(PlayerInteractedWithEntityEffectV2 message)
    {
        // The card is drawn once for each message and kept, so the mark doesn't jump about between
        // updates. Entities can't be null in the filter, as a pile was found through it.
        var pile = message.ParentID is { } id ? find(id) : null;
        var cards = pile?.Children.Where(card => !match.Entities!.IsTemporary(card)).ToArray() ?? [];
        // GetItems throws on an empty array, so a pile without lasting cards has to give null.
        currentlyInteractedEntity = cards.Length > 0 ? Random.Shared.GetItems(cards, 1)[0] : null;
    }

    private void handle(PlayerStoppedInteractingEffect message) => currentlyInteractedEntity = null;

    private EntityComponent? find(EntityID id)
    {
        var found = match.Entities?.Find(id);

        // While the player's view is behind, an unknown entity is to be expected and gives null
        // without a warning.
        if (found is null && !isBehind)
        {
            Log.Warning($"Opponent interacted with EntityID '{id}' but we know of no such entity!");
        }

        return found;
    }
}
