using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>Things go where the scene has a slot for each. Those for which there is none are on the last one.</summary>
public sealed class FixedItemLayout : LayoutArea
{
    /// <summary>Children of this object; none stands for the object's own place.</summary>
    [Authored]
    public Transform?[] Slots = [];

    private readonly SlotLayout slots;

    public FixedItemLayout() => slots = new SlotLayout(this);

    protected override ILayout layout => slots;

    private sealed class SlotLayout(FixedItemLayout area) : OnDemandLayout
    {
        protected override Bounds recalculate(List<LocalTransform> places)
        {
            for (var i = 0; i < Items.Count && area.Slots.Length > 0; i++)
            {
                var slot = area.Slots[Math.Min(i, area.Slots.Length - 1)];
                places.Add(slot.Exists() ? new LocalTransform(slot) : LocalTransform.IdentityTransform);
            }

            return default;
        }
    }
}
