using vantrel.match.views;
using vrk.core.data.composition;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.effects.conditions;

/// <summary>
/// Gives cards and players effects that tell of their state, by the rules on the objects below it. No message of the server begins or
/// ends them: they follow what is shown.
/// </summary>
public sealed class PersistedEffects : RenderRequester
{
    private readonly List<EffectRegistryElement> rules = [];

    /// <summary>Those whose conditions hold for the entity in question.</summary>
    private readonly List<EffectRegistryElement> found = [];

    private readonly List<Shown> existing = [];

    /// <summary>After all others, so that effects stay with what is dragged or looked at more closely.</summary>
    public override int Layer => (int)MatchCardLayer.Hint;

    protected override void start() => Object.GetComponentsInChildren(rules);

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        foreach (var (card, configuration) in cards)
        {
            if (configuration is VantrelMatchConfiguration { Show: true } visible && card.TryGetOne(out EntityComponent? entity) && entity.Introduced)
            {
                search(entity, visible);

                foreach (var rule in found)
                {
                    show(card, rule, visible);
                }
            }
        }

        removeOld();
    }

    private void search(EntityComponent entity, VantrelMatchConfiguration configuration)
    {
        found.Clear();

        foreach (var rule in rules)
        {
            if (!rule.Applies(entity, configuration))
            {
                continue;
            }

            var isSeen = true;

            for (var i = found.Count - 1; i >= 0; i--)
            {
                if (found[i].YieldsTo(rule))
                {
                    found.RemoveAt(i);
                }
                else if (rule.YieldsTo(found[i]))
                {
                    isSeen = false;
                }
            }

            if (isSeen)
            {
                found.Add(rule);
            }
        }
    }

    private void show(DataComposition card, EffectRegistryElement rule, VantrelMatchConfiguration configuration)
    {
        Shown? shown = null;

        foreach (var one in existing)
        {
            if (one.Card == card && one.Rule == rule)
            {
                shown = one;
                break;
            }
        }

        if (shown is null)
        {
            existing.Add(shown = new Shown(card, rule, rule.Effect.Copy(Transform)));
            shown.Effect.GetComponent<SubscriptionProvider>()!.Data = card;
        }

        shown.Frame = Time.Frame;

        if (shown.Effect.Exists())
        {
            configuration.Transform.ApplyToTransform(shown.Effect.Transform);
        }
    }

    private void removeOld()
    {
        for (var i = existing.Count - 1; i >= 0; i--)
        {
            var shown = existing[i];

            if (shown.Frame != Time.Frame)
            {
                existing.RemoveAt(i);

                if (shown.Effect.Exists())
                {
                    shown.Effect.SelfDestruct();
                }
            }
        }
    }

    private sealed class Shown(DataComposition card, EffectRegistryElement rule, PersistedEffect effect)
    {
        public DataComposition Card => card;

        public EffectRegistryElement Rule => rule;

        public PersistedEffect Effect => effect;

        /// <summary>When it was last wanted.</summary>
        public int Frame { get; set; }
    }
}
