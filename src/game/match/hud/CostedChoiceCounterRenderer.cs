/*
 * Keeps one counter effect for each entity picked in a costed choice that allows duplicates. Each
 * updateCards gathers the distinct picks, creates the counters that are missing and destroys those
 * whose entity is no longer picked.
 */
using vantrel.match.effects;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.rendering;

namespace vantrel.match.hud;

/// <summary>While the player may pay for the same target several times, shows at each how often they have.</summary>
public sealed class CostedChoiceCounterRenderer : RenderRequester
{
    private readonly HashSet<EntityID> uniqueAmplifySelections = [];
    /// <summary>
    /// Counters now on the board, by the entity that was picked, which isn't always the one they
    /// are placed at.
    /// </summary>
    private readonly Dictionary<EntityID, EffectObject> activeCounters = [];

    [Authored]
    private SceneObject counterPrefab = null!;

    private Selection selection = null!;
    private AnimationMatchData match = null!;

    public override int Layer => (int)MatchCardLayer.UI;

    protected override void start() => (selection, match) = (Selection.Get(), AnimationMatchData.Find());

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        // Starting empty matters when no such choice is open: nothing is gathered then, and the
        // loop below removes all counters.
        uniqueAmplifySelections.Clear();

        if (selection.CurrentChoice is ICostedSelection { ChooseDuplicateTargets: true } and IEntityListSelection choice)
        {
            foreach (var chosen in choice.PreviousSelections)
            {
                // Add is false for a repeated pick, so A, A and B lead to two counters. An entity
                // that isn't found is tried again at the next update.
                if (uniqueAmplifySelections.Add(chosen) && !activeCounters.ContainsKey(chosen) && match.Entities?.Find(chosen) is { } entity)
                {
                    count(entity, cards);
                }
            }
        }

        foreach (var (counted, counter) in activeCounters)
        {
            if (!uniqueAmplifySelections.Contains(counted))
            {
                counter.Destroy();
                // Removing entries doesn't invalidate the enumerator of a Dictionary in current
                // .NET; adding one here would.
                activeCounters.Remove(counted);
            }
        }
    }

    /// <summary>Whoever isn't seen yet has to wait for the next frame.</summary>
    private void count(EntityComponent entity, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        // A whole side of the board has no place of its own.
        var anchor = (EntityUtil.IsField(entity) ? match.Player1Entity : entity)!.Composition!;

        if (cards.TryGetValue(anchor, out var shown) && shown.Show && EffectManager.Get() is var effects && effects.Exists())
        {
            var counter = effects.CreateEffect(anchor, counterPrefab, shown, trackPos: true, trackRot: true);
            counter.Object!.Transform.SetParent(Transform);
            // The counter is bound to the picked entity, not to the anchor. For a field these
            // differ: it stands at player one but has the field's data.
            counter.Object.GetComponent<SubscriptionProvider>()!.Data = entity.Composition;
            activeCounters.Add(entity.EntityID, counter);
        }
    }
}
