using System.Collections;
using vantrel.data;
using vantrel.quests;
using vrk.core.binding.instantiation;

namespace vantrel.notices;

/// <summary>Tells the player how far a quest has come, with a bar that fills. It ends when the template has removed itself.</summary>
public sealed class ToastQuest : Command
{
    /// <summary>In seconds.</summary>
    private const float TimerPerPoint = 0.05f;

    /// <summary>The template is gone soon, and the player has to see how far it came.</summary>
    private const float longest = 2;

    private readonly SubscriptionProvider toastPrefab;
    private readonly Transform parent;
    private readonly DataComposition composition;
    private readonly BasicTieredProgress progress;
    private readonly int previousProgress;
    private readonly int currentProgress;

    private SubscriptionProvider? toastInstance;

    /// <param name="toastPrefab">Such as the one of the <see cref="Toaster"/>.</param>
    /// <param name="parent">Where it appears.</param>
    /// <param name="imagePath">The quest's picture; empty for the usual sign.</param>
    /// <param name="name">What the quest is called.</param>
    /// <param name="body">More about it; may be empty.</param>
    /// <param name="previousProgress">What was done before.</param>
    /// <param name="currentProgress">What is done now.</param>
    /// <param name="maximum">What has to be done.</param>
    /// <param name="quest">Tells what it brings; null for the usual sign.</param>
    public ToastQuest(
        SubscriptionProvider toastPrefab, Transform parent, string imagePath, string name, string body, int previousProgress, int currentProgress, int maximum,
        QuestData? quest = null)
        : this(toastPrefab, parent, imagePath, name, body, previousProgress, currentProgress, [maximum], incrementOnPrevious: false)
    {
        if (quest is not null)
        {
            composition.Add(quest);
        }
    }

    /// <inheritdoc cref="ToastQuest(SubscriptionProvider, Transform, string, string, string, int, int, int)"/>
    /// <param name="thresholds">Where the quest's steps begin, in ascending order.</param>
    public ToastQuest(
        SubscriptionProvider toastPrefab,
        Transform parent,
        string imagePath,
        string name,
        string body,
        int previousProgress,
        int currentProgress,
        IReadOnlyList<float> thresholds)
        : this(toastPrefab, parent, imagePath, name, body, previousProgress, currentProgress, thresholds, incrementOnPrevious: true)
    {
    }

    private ToastQuest(
        SubscriptionProvider toastPrefab,
        Transform parent,
        string imagePath,
        string name,
        string body,
        int previousProgress,
        int currentProgress,
        IReadOnlyList<float> thresholds,
        bool incrementOnPrevious)
    {
        (this.toastPrefab, this.parent, this.previousProgress, this.currentProgress) = (toastPrefab, parent, previousProgress, currentProgress);
        progress = new BasicTieredProgress(previousProgress, thresholds, incrementOnPrevious, previousProgress);
        composition = new DataComposition(progress, new BasicName(name), new BasicDescription(body), new BasicImage(imagePath));
    }

    /// <summary>Removes it early.</summary>
    public void Stop() => Destruction.Destroy(toastInstance.Exists() ? toastInstance.Object : null);

    protected override IEnumerator execute()
    {
        toastInstance = InstantiateUtil.Instantiate(toastPrefab, parent, zeroTransform: false);
        toastInstance.SetActive(true);
        toastInstance.Data = composition;
        var (start, gained) = (Time.Now, currentProgress - previousProgress);
        var seconds = Math.Min(gained * TimerPerPoint, longest);

        while (toastInstance.Exists() && Time.Now - start < seconds)
        {
            progress.Set(previousProgress + (gained * (float)((Time.Now - start) / seconds)));
            yield return null;
        }

        progress.Set(currentProgress);

        while (toastInstance.Exists())
        {
            yield return null;
        }
    }
}
