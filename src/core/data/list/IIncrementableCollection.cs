namespace vrk.core.data.list;

/// <summary>A list that buttons step through.</summary>
public interface IIncrementableCollection
{
    void Event_IncrementCollection();

    void Event_DecrementCollection();
}
