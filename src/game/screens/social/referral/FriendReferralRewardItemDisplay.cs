using vantrel.rewards;
using vrk.core.archetypes;
using vrk.engine.drawing;

namespace vantrel.social.referral;

/// <summary>Shows a picture of what there is for friends.</summary>
public sealed class FriendReferralRewardItemDisplay : Subscriber<FriendReferralRewardData>
{
    /// <summary>For things, in their order.</summary>
    [Authored]
    private List<Art> pictures = [];

    protected override void modelChanged()
    {
        for (var i = 0; i < pictures.Count; i++)
        {
            var thing = Model!.RewardDefs.ElementAtOrDefault(i) is IRewardWithArchetypeIDs { ArchetypeIDs: [var id, ..] } && Archetypes.Find().TryGetArchetype(id, out var found) ? found : null;
            pictures[i].SetActive(thing is not null);
            pictures[i].Of = thing?.TryGetOne<ImageLookup>()?.ImageName ?? "";
        }

        if (Model!.RewardDefs.Count > pictures.Count)
        {
            Log.Warning($"There are more kinds of rewards than there are places to show them for tier #{Model.RequiredFriends}", this);
        }
    }
}
