namespace vrk.core.ui.lists;

/// <summary>What a <see cref="ScrollGrid"/> shows: data objects that code gives it, or else whatever is in an <see cref="ItemList"/>.</summary>
internal sealed class GridItems
{
    public IVersionedList<DataComposition>? Model { get; set; }

    public ItemList? List { get; set; }

    public int Count => Model?.Count ?? (List.Exists() ? List.Data.Count : 0);

    /// <summary>Which list they come from, and its version.</summary>
    public (IVersionedModel? Source, ulong Version) State => Model is not null ? (Model, Model.Version) : List.Exists() ? (List, List.Version) : default;

    /// <summary>Whether it was said what there is, even if that is nothing.</summary>
    public bool AreKnown => Model is not null || (List.Exists() && List.IsKnown);

    public object this[int index] => Model is not null ? Model[index] : List!.Data[index];

    public int Within(int index) => Math.Clamp(index, 0, Math.Max(0, Count - 1));

    /// <summary>Where an item is now that was at some place. It is most likely still near; −1 if it is gone.</summary>
    public int Find(object? item, int place)
    {
        var count = Count;

        for (var (back, on) = (Math.Min(place, count - 1), place); back >= 0 || on < count; back--, on++)
        {
            if (on < count && ReferenceEquals(this[on], item))
            {
                return on;
            }

            if (back >= 0 && ReferenceEquals(this[back], item))
            {
                return back;
            }
        }

        return -1;
    }
}
