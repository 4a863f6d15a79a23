using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.effects.conditions;

/// <summary>
/// Gives cards and players effects that tell of their state, by the rules on the objects below it. No message of the server begins or
/// ends them: they follow what is shown.
/// </summary>
public sealed class PersistedEffects : RenderRequester
{
    /// <summary>Those that also serve what is hidden come first.</summary>
    private readonly List<EffectRegistryElement> rules = [];

    /// <summary>What is to be seen in this frame.</summary>
    private readonly List<Candidate> found = [];

    private readonly List<Shown> existing = [];

    /// <summary>After all others, so that effects stay with what is dragged or looked at more closely.</summary>
    public override int Layer => (int)MatchCardLayer.Hint;

    protected override void start()
    {
        Object.GetComponentsInChildren(rules);
        var ordered = rules.OrderBy(static rule => rule.OnlyOnVisible).ToArray();
        rules.Clear();
        rules.AddRange(ordered);
    }

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        found.Clear();

        foreach (var (card, configuration) in cards)
        {
            if (configuration is VantrelMatchConfiguration match && card.TryGetOne(out EntityComponent? entity) && entity.Introduced)
            {
                search(card, entity, match);
            }
        }

        foreach (var candidate in found)
        {
            show(candidate);
        }

        removeOld();
    }

    private void search(DataComposition card, EntityComponent entity, VantrelMatchConfiguration configuration)
    {
        var place = configuration.Show ? entity : entity.Parent;

        foreach (var rule in rules)
        {
            if (!configuration.Show && rule.OnlyOnVisible)
            {
                break;
            }

            if (rule.Applies(entity, configuration) && prevails(rule, place))
            {
                found.Add(new Candidate(place, card, rule, configuration));
            }
        }
    }

    /// <summary>Of one category there is never more than one effect in a place. One that yields to this rule goes.</summary>
    private bool prevails(EffectRegistryElement rule, EntityComponent? place)
    {
        for (var i = 0; i < found.Count; i++)
        {
            var (otherPlace, _, other, _) = found[i];

            if (otherPlace != place)
            {
                continue;
            }

            // What comes onto a pile that has the effect doesn't take it over.
            if (other != rule && other.YieldsTo(rule))
            {
                found.RemoveAt(i);
                return true;
            }

            if (rule.YieldsTo(other))
            {
                return false;
            }
        }

        return true;
    }

    private void show(in Candidate candidate)
    {
        Shown? shown = null;

        foreach (var one in existing)
        {
            if (one.Card == candidate.Card && one.Rule == candidate.Rule)
            {
                shown = one;
                break;
            }
        }

        if (shown is null)
        {
            existing.Add(shown = new Shown(candidate.Card, candidate.Rule, candidate.Rule.Effect.Copy(Transform)));
            shown.Effect.GetComponent<SubscriptionProvider>()!.Data = candidate.Card;
        }

        shown.Frame = Time.Frame;

        if (shown.Effect.Exists())
        {
            candidate.Configuration.Transform.ApplyToTransform(shown.Effect.Transform);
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

    /// <param name="Place">Where there is room for one effect of each category: the thing itself, or what it lies in if it is hidden.</param>
    /// <param name="Card">What has the effect.</param>
    /// <param name="Rule">Why it has it.</param>
    /// <param name="Configuration">How it is shown in this frame.</param>
    private readonly record struct Candidate(EntityComponent? Place, DataComposition Card, EffectRegistryElement Rule, VantrelMatchConfiguration Configuration);

    private sealed class Shown(DataComposition card, EffectRegistryElement rule, PersistedEffect effect)
    {
        public DataComposition Card => card;

        public EffectRegistryElement Rule => rule;

        public PersistedEffect Effect => effect;

        /// <summary>When it was last wanted.</summary>
        public int Frame { get; set; }
    }
}
