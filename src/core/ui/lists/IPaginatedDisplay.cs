namespace vrk.core.ui.lists;

/// <summary>Shows a part of something at a time. Its version moves when the player can go on or back, or can't any more.</summary>
public interface IPaginatedDisplay : IVersionedModel
{
    bool CanDecrementDisplay { get; }

    bool CanIncrementDisplay { get; }

    void Event_DecrementDisplay();

    void Event_IncrementDisplay();
}
