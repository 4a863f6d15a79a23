using vantrel.cards;
using vantrel.profile;
using vrk.core.account;
using vrk.core.ids;
using vrk.core.serverData;

namespace vantrel.match.tips;

/// <summary>Chooses what players read while they wait for a match.</summary>
[LoadedAtSignIn]
public sealed class QueueTipProvider : ServerData<VantrelQueueTips>
{
    private readonly List<QueueTip> allTips = [];

    /// <summary>For the next time only.</summary>
    private readonly List<QueueTip> predefinedTips = [];

    /// <summary>What the player waits for. Some tips are for certain modes only.</summary>
    public GameModes Mode { get; set; } = GameModes.None;

    /// <summary>Has the next ones who wait read these tips first.</summary>
    public void PredefineTipsById(IReadOnlyCollection<WrappedID> ids)
    {
        predefinedTips.Clear();
        predefinedTips.AddRange(allTips.Where(tip => ids.Contains(tip.Id)));
    }

    /// <summary>Draws tips by their weights, no two with the same picture. There can be fewer.</summary>
    public List<QueueTip> GetTips(int count)
    {
        var isRegistered = !AccountProvider.Find().Account.IsNonVrkAccount();
        var selected = new List<QueueTip>(count);
        select(predefinedTips);
        predefinedTips.Clear();
        select(allTips);
        return selected;

        void select(List<QueueTip> tips)
        {
            var left = tips.FindAll(tip =>
                tip.ValidForMode(Mode) && tip.ValidForRegistrationState(isRegistered) && !selected.Exists(other => other.Image == tip.Image));

            while (selected.Count < count && left.Count > 0)
            {
                var tip = draw(left);
                selected.Add(tip);
                left.RemoveAll(other => other.Image == tip.Image);
            }
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<AddQueueTips>(added);
        session.AddListener<UpdateQueueTips>(updated);
        session.AddListener<DeleteQueueTips>(deleted);
    }

    protected override void ask() => session.Write(new VantrelGetQueueTips());

    protected override void take(VantrelQueueTips answer)
    {
        allTips.Clear();
        putAll(answer.Tips);
    }

    protected override void forget() => allTips.Clear();

    private static QueueTip draw(List<QueueTip> tips)
    {
        var left = Random.Shared.Next(tips.Sum(static tip => tip.Weight));
        return tips.Find(tip => (left -= tip.Weight) < 0) ?? tips[0];
    }

    private void added(AddQueueTips message) => putAll(message.QueueTips);

    private void updated(UpdateQueueTips message) => putAll(message.QueueTips);

    private void deleted(DeleteQueueTips message) => allTips.RemoveAll(tip => message.QueueTips.Contains(tip.Id));

    private void putAll(QueueTip[] tips)
    {
        foreach (var tip in tips)
        {
            try
            {
                tip.Initialize();
                put(tip);
            }
            catch (Exception failure)
            {
                // Nobody has to do without the game for want of a tip.
                Log.Warning($"The tip {tip.Id} is left out: {failure.Message}");
            }
        }
    }

    private void put(QueueTip tip)
    {
        var place = allTips.FindIndex(other => Equals(other.Id, tip.Id));

        if (place < 0)
        {
            allTips.Add(tip);
        }
        else
        {
            allTips[place] = tip;
        }
    }
}
