using System.Collections;
using vantrel.decks.model;
using vantrel.match.effects;
using vantrel.match.views;
using vrk.core.archetypes;
using vrk.core.rendering;

namespace vantrel.cards.views;

/// <summary>Plays an effect where a card is shown that the player has taken.</summary>
public sealed class ArchetypeSelectEffect : Component
{
    /// <summary>Ends by itself.</summary>
    [Authored]
    private DestroyAfter selectEffect = null!;

    /// <summary>How long whoever waits for it waits, in seconds.</summary>
    [Authored]
    private float delayAfterSecs = 0.3f;

    private RendererManager manager = null!;

    /// <summary>Ends at once if the card isn't shown.</summary>
    public IEnumerator Pick(ArchetypeID card)
    {
        if (play(card))
        {
            yield return delayAfterSecs > 0 ? Pause.Seconds(delayAfterSecs) : null;
        }
    }

    protected override void OnStarted() => manager = Finder.FindOrThrow<RendererManager>();

    private static ArchetypeID? idOf(DataComposition item) =>
        item.TryGetOne(out ArchetypeStack? stack) ? stack.ActiveArchetypeID : item.TryGetOne<ArchetypeComponent>()?.ArchetypeID;

    private bool play(ArchetypeID card)
    {
        foreach (var (item, configuration) in manager.GetCards((int)MatchCardLayer.CardState))
        {
            if (card.Equals(idOf(item)))
            {
                var effect = selectEffect.Copy(((VantrelConfiguration)configuration).Parent);
                effect.SetActive(true);
                configuration.Transform.ApplyToTransform(effect.Transform);
                return true;
            }
        }

        return false;
    }
}
