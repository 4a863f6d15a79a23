using vantrel.data;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.match.tips;

/// <summary>Shows the pictures of some tips, and says what one of them means. After a while it is the next one's turn.</summary>
public sealed class RandomTip : Component
{
    [Authored]
    private Text tipText = null!;

    [Authored]
    private SubscriptionProvider[] images = [];

    /// <summary>Gets the number of the tip that is said, as "Selected".</summary>
    [Authored]
    private Animator animator = null!;

    /// <summary>In seconds.</summary>
    [Authored]
    private float rotateDelay = 20;

    private List<QueueTip> selectedTips = [];
    private int selectedIndex = 1;
    private double lastChanged;

    /// <summary>Says what a picture means.</summary>
    public void Event_SelectIndex(int index)
    {
        if (selectedTips.Count > 0)
        {
            selectedIndex = index % selectedTips.Count;
            tipText.Key = selectedTips[selectedIndex].Name.ID;
            animator.SetInteger("Selected", selectedIndex);
            lastChanged = Time.Now;
        }
    }

    /// <summary>Pictures overlap: this one comes to lie over the others.</summary>
    public void Event_MoveSelectedToFront() => Event_MoveIndexToFront(selectedIndex);

    /// <inheritdoc cref="Event_MoveSelectedToFront"/>
    public void Event_MoveIndexToFront(int index) => images[index].Transform.SetAsLastSibling();

    public void Event_MoveIndexToBack(int index) => images[index].Transform.SetAsFirstSibling();

    protected override void OnStarted()
    {
        selectedTips = Finder.TryFind(out QueueTipProvider? tips) ? tips.GetTips(images.Length) : [];

        // One that belongs to this match comes first, so it is the one to be said first.
        if (selectedTips.Count > selectedIndex)
        {
            (selectedTips[0], selectedTips[selectedIndex]) = (selectedTips[selectedIndex], selectedTips[0]);
        }

        for (var i = 0; i < images.Length; i++)
        {
            images[i].SetActive(i < selectedTips.Count);

            if (i < selectedTips.Count)
            {
                images[i].Data = new DataComposition(new BasicImage(selectedTips[i].Image));
            }
        }

        Event_SelectIndex(selectedIndex);
    }

    protected override void OnFrame()
    {
        if (Time.Now >= lastChanged + rotateDelay)
        {
            Event_SelectIndex(selectedIndex + 1);
        }
    }
}
