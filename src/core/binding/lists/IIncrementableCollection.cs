namespace vrk.core.binding.lists;

/// <summary>A list that buttons step through.</summary>
public interface IIncrementableCollection
{
    void Event_IncrementCollection();

    void Event_DecrementCollection();
}
