using vantrel.rewards;
using vantrel.tournaments.messages;
using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.tournaments.prizes;

/// <summary>
/// Takes all prizes of one kind that wait, one after the other, and offers them to be shown. Those between which the player would have to choose
/// stay where they are.
/// </summary>
public abstract class ClaimV2TournamentRewards : Command, ISpecialRewards, IPresentableRewards
{
    private readonly List<RewardDefinition> allRewards = [];
    private readonly List<IHasRewards> answers = [];

    public IReadOnlyList<RewardDefinition> Rewards => allRewards;

    /// <summary>First of all, as it is what the player has asked for.</summary>
    public int PresentationOrder => -1;

    public string Name => L.LT($"rewards.offertype.{GetType().Name}");

    public string Description => "";

    /// <summary>Whether some weren't given, and still wait.</summary>
    public bool IsIncomplete { get; private set; }

    /// <summary>The player has seen them. Otherwise they would see them once more, as those whose game ended meanwhile do.</summary>
    public void Acknowledge()
    {
        var notifications = Notifications.Find();

        // The session may be over.
        if (notifications.Initialized)
        {
            answers.ForEach(answer => notifications.Acknowledge(answer));
        }
    }

    /// <param name="answer">Null if none came.</param>
    protected void take(IHasRewards? answer)
    {
        IsIncomplete |= answer is null;

        if (answer is not null)
        {
            answers.Add(answer);
            allRewards.AddRange(answer.Rewards ?? []);
        }
    }
}
