namespace vantrel.decks.edit.filters;

/// <summary>Shows cards that have one of the values which the player has chosen, or all while there is none.</summary>
public abstract class EnumFilterData<T> : DeckEditFilterData
{
    public VersionedSet<T> SelectedValues { get; } = [];

    public override bool FilteringActive => SelectedValues.Count > 0;

    public override object? Chosen
    {
        get => SelectedValues.ToArray();
        set => SelectedValues.Set(value as T[] ?? []);
    }

    public override ulong Version => base.Version + SelectedValues.Version;

    public override void Reset() => SelectedValues.Clear();

    public override string ToString() => $"{base.ToString()}: {string.Join(", ", SelectedValues)}";
}
