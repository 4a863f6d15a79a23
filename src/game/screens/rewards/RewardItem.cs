/*
 * Fills one numbered place with the reward that the model holds for it. On a change of the model,
 * dirtyUpdate destroys the previous instance, hides or frees the place and spawns a template
 * chosen by the tags of the node, whose IRewardOpener is then given that node. ClaimReward hands a
 * press on to the opener, and SpecialBoxOpener and SpecialChestOpener set HasBegunOpening and
 * later call Claim here, which counts the reward once.
 */
using vantrel.match.effects;
using vantrel.prefabs;
using vantrel.rewards.nodes;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.rewards;

/// <summary>One of the places on the page of rewards.</summary>
public sealed class RewardItem : VersionedSubscriber<RewardData>
{
    /// <summary>For a reward that no template is made for.</summary>
    [Authored]
    private SceneObject specialPrefab = null!;

    /// <summary>The place on the page, from 0.</summary>
    [Authored]
    private int index;

    /// <summary>An empty place takes no room.</summary>
    [Authored]
    private LayoutItem place = null!;

    [Authored]
    private bool debugLogging;

    /// <summary>
    /// The instance spawned last, for the model or through SpawnArchetypeRewardRenderer; null while
    /// nothing has been spawned or the model has left the place empty.
    /// </summary>
    private SceneObject? rewardRenderer;

    /// <summary>
    /// Keeps Claim from counting one reward twice; dirtyUpdate clears it for the next node.
    /// </summary>
    public bool HasBeenClaimed { get; set; }

    public bool HasReward { get; private set; }

    public bool HasBegunOpening { get; set; }

    /// <summary>By which the template of a reward is chosen.</summary>
    public static PrefabContext ContextOf(RewardNode node)
    {
        var context = new PrefabContext(node.PrefabLookupTags);

        // Only an archetype that the shop's lookup knows gets more tags; a currency, for example,
        // keeps just those of its node.
        if (node is not ArchetypeRewardNode thing || !Finder.FindOrThrow<ProductProvider>().Lookup.TryGetValue(thing.ArchetypeID, out var product))
        {
            return context;
        }

        string?[] tags = [product.CardImage, product.Name?.ID];
        return context.WithTags(tags.Where(static tag => !string.IsNullOrEmpty(tag))!).WithProductTypeContext(product).WithSetContext(product);
    }

    /// <summary>What lies here is about to open by itself: nothing asks for a press.</summary>
    public void AwaitOpening()
    {
        if (rewardRenderer.Exists() && rewardRenderer.TryGetComponent<Animator>(out var animator))
        {
            animator.SetTrigger("awaited");
        }
    }

    /// <summary>Opens what lies here.</summary>
    public void ClaimReward()
    {
        if (!rewardRenderer.Exists() || !rewardRenderer.ActiveInHierarchy)
        {
            return;
        }

        var opener = rewardRenderer.GetComponentInChildren<IRewardOpener>();

        // A template without an opener ignores the press.
        if (opener.Exists())
        {
            opener.BeginOpening();
        }
    }

    /// <summary>Shows another chest or thing here.</summary>
    public SceneObject SpawnArchetypeRewardRenderer(ArchetypeID archetypeID, Transform parent, string? flavorTag) =>
        spawnRewardRendererInstance(new ArchetypeRewardNode(archetypeID, flavorTag, 1), parent);

    /// <summary>The reward is open, and the player has seen it.</summary>
    public void Claim()
    {
        if (!HasBeenClaimed)
        {
            HasBeenClaimed = true;
            data!.GetOne<ClaimedRewards>().ClaimReward();
        }
    }

    protected override void dirtyUpdate()
    {
        var node = Model!.GetRewardAtIndex(index);

        // The old instance has to go first, as the field is about to be overwritten and nothing
        // else here would destroy it.
        if (rewardRenderer.Exists())
        {
            DetachOnDestroy.RunDestroy(rewardRenderer);
            rewardRenderer.Destroy();
            rewardRenderer = null;
        }

        HasReward = node is not null;
        place.Ignore = !HasReward;

        if (node is not null)
        {
            // Both flags belong to the reward before, and left true they would make Claim or the
            // opener ignore this one.
            HasBeenClaimed = HasBegunOpening = false;
            spawnRewardRendererInstance(node, Transform);
        }
    }

    private SceneObject spawnRewardRendererInstance(RewardNode node, Transform parent)
    {
        // Assigned before the opener is shown its node, so that ClaimReward and AwaitOpening act
        // on the newest instance.
        rewardRenderer = getPrefabByTags(ContextOf(node), parent);
        var opener = rewardRenderer.GetComponentInChildren<IRewardOpener>();

        if (opener.Exists())
        {
            opener.Show(node);
        }

        return rewardRenderer;
    }

    private SceneObject getPrefabByTags(PrefabContext context, Transform parent)
    {
        context = context.WithPlatformContext().WithLocaleOverrideContext();
        var found = this.GetComponentOrThrow<PrefabLoader>().GetAndInstantiatePrefab(context, parent);

        if (debugLogging)
        {
            Log.Info(found.Exists()
                ? $"Returning prefab {found.Object.Name} for context: {context}"
                : $"Using specialPrefab as a fallback - no reward prefab found for context: {context}", this);
        }

        // Without a matching template specialPrefab is used, so the caller gets an instance either
        // way.
        return found.Exists()
            ? found.Object
            : InstantiateUtil.Instantiate(specialPrefab.GetComponentOrThrow<Transform>(), Transform, zeroTransform: false).Object;
    }
}
