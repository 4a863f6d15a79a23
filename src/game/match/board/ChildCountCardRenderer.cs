/*
 * Binds one SortedChildList to the current model and shares it with the areas on its object. If
 * createPlaceholders is set, it also adds entities with made-up IDs for children that are counted
 * but not there. That check runs when the model changes, when the entities become known and at
 * each OnPlaymatInitialized, because it needs both model and entities and either may come first.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.board;

/// <summary>
/// Gives all areas on its object the cards of a pile, also those of which the player knows only that they are there: the server
/// counts them without sending them.
/// </summary>
public sealed class ChildCountCardRenderer : Subscriber<EntityComponent>
{
    private readonly SortedChildList childCards = new(comparer: null);

    [Authored]
    private bool createPlaceholders;

    private VantrelEntities? entities;

    protected override void start()
    {
        CardAreas.Of(this, childCards);
        StartTask(follow());
    }

    protected override void onDestroy()
    {
        // Still null if the match wasn't initialized before this goes, in which case nothing was
        // subscribed.
        if (entities is not null)
        {
            entities.OnPlaymatInitialized -= createPlaceholderEntities;
        }
    }

    protected override void modelChanged()
    {
        childCards.Entity = Model;
        createPlaceholderEntities();
    }

    private IEnumerator follow()
    {
        var match = AnimationMatchData.Find();

        while (match is { Initialized: false })
        {
            yield return null;
        }

        entities = match.Entities!;
        entities.OnPlaymatInitialized += createPlaceholderEntities;
        createPlaceholderEntities();
    }

    private void createPlaceholderEntities()
    {
        if (!createPlaceholders || entities is null || Model is null)
        {
            return;
        }

        // Temporary children don't count: with NumChildren 5 and three children, one of them
        // temporary, 5 - 2 = 3 are missing. At zero or below, the loop adds nothing.
        var missing = Model.GetAttribute(VantrelAttributes.NumChildren).Value - Model.Children.Count(child => !entities.IsTemporary(child));

        for (var i = 0; i < missing; i++)
        {
            entities.Add(EntityID.MakeUp(), Model.OwningPlayerID, Model.EntityID);
        }
    }
}
