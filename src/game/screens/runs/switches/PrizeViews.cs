using System.Globalization;
using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.data;
using vantrel.profile;
using vantrel.rewards;
using vantrel.rewards.nodes;
using vantrel.ui.values;
using vrk.core.archetypes;
using vrk.engine.drawing;

namespace vantrel.runs.switches;

/// <summary>Any cards of a rarity, as a prize.</summary>
public sealed class BinRewardData(Rarities rarity, bool isPremium) : DataComponent
{
    public Rarities Rarity => rarity;

    public bool IsPremium => isPremium;
}

/// <summary>The level of a totem that is a prize.</summary>
public sealed class TotemLevelData(int level) : DataComponent
{
    public int Level => level;
}

/// <summary>Makes of a prize what a view can show.</summary>
public sealed class GetRewardDataFromRewardNode : Component
{
    /// <returns>Null for what is not shown here.</returns>
    public static DataComposition? GetRewardData(RewardNode node)
    {
        var count = new BasicDescription(node.Count.ToString(CultureInfo.InvariantCulture));

        switch (node)
        {
            case TotemRewardNode { ArchetypeID: { } id } totem when Archetypes.Find().TryGetArchetype(id, out var found):
                var copy = found.Composition!.Clone();
                copy.Add(new TotemLevelData(totem.Level));
                return copy;
            case ArchetypeRewardNode thing when Archetypes.Find().TryGetArchetype(thing.ArchetypeID, out var found):
                var counted = found.Composition!.Clone();
                counted.Add(count);
                return counted;
            case BinRewardNode bin:
                return new DataComposition(new BinRewardData(bin.Rarity, bin.IsPremium));
            case CurrencyLikeRewardNode:
                return new DataComposition(count);
            default:
                return null;
        }
    }
}

/// <summary>Says whether a chest waits for the player.</summary>
public sealed class ClaimText : TextRenderer<RoundListData>
{
    protected override void dirtyUpdate() => setText(L.LT(Model!.GetCurrentChestRewards().Count > 0 ? "events.claimButton.prize" : "events.claimButton.noprize"));
}

/// <summary>Shows objects once the run on the screen is over, or until then.</summary>
public sealed class EnableWithClaimState : Component
{
    [Authored]
    private bool enabledWithClaim;

    [Authored]
    private SceneObject[] targets = [];

    private EventData eventData = null!;
    private GameModeProvider modeProvider = null!;
    private bool? shown;

    protected override void OnStarted()
    {
        if (!Finder.TryFind(out eventData!) || !Finder.TryFind(out modeProvider!))
        {
            Log.Error($"{nameof(EnableWithClaimState)} used on scene without EventData or GameModeProvider; disabling.", this);
            Enabled = false;
        }
    }

    protected override void OnFrame()
    {
        var isOver = modeProvider.GetStateForMode(eventData.GameMode)?.IsOver == true;

        if (shown != isOver)
        {
            shown = isOver;

            foreach (var target in targets.Where(static one => one.Exists()))
            {
                target.SetActive(isOver == enabledWithClaim);
            }
        }
    }
}

/// <summary>Shows as many places as a run has brought rewards so far.</summary>
public sealed class SetActiveFromAvailableEventRewards : VersionedSubscriber<RoundListData>
{
    [Authored]
    private SceneObject[] rewardRendererRoots = [];

    protected override void dirtyUpdate()
    {
        var count = Model!.GetCurrentChestRewards().Count + Model.GetCurrentNonChestRewards().Count;

        for (var i = 0; i < rewardRendererRoots.Length; i++)
        {
            rewardRendererRoots[i].SetActive(i < count);
        }
    }
}

/// <summary>Shows the picture of a rarity.</summary>
public sealed class SetImageFromBinRewardRarity : Subscriber<BinRewardData>
{
    [Authored]
    private Art image = null!;

    [Authored]
    private EventRarityToSprite[] rarityToSprites = [];

    protected override void modelChanged()
    {
        if (Array.Find(rarityToSprites, one => one.Rarity == Model!.Rarity && one.IsPremium == Model.IsPremium) is { } found)
        {
            image.Of = found.Sprite;
        }
    }
}

public sealed class EventRarityToSprite
{
    [Authored]
    public Rarities Rarity;

    [Authored]
    public string Sprite = "";

    [Authored]
    public bool IsPremium;
}

/// <summary>Shows some objects beside premium avatars, and others beside all that aren't.</summary>
public sealed class SetActiveFromPremiumAvatar : Subscriber<AvatarData>
{
    [Authored]
    private SceneObject[] premiumActiveItems = [];

    [Authored]
    private SceneObject[] nonPremiumActiveItems = [];

    protected override void modelChanged()
    {
        Array.ForEach(premiumActiveItems, one => one.SetActive(Model!.AvatarIsPremium));
        Array.ForEach(nonPremiumActiveItems, one => one.SetActive(!Model!.AvatarIsPremium));
    }
}
