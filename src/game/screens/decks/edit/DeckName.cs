using vantrel.decks.model;
using vrk.core.decks;

namespace vantrel.decks.edit;

/// <summary>The name of the deck that is being built.</summary>
/// <param name="allowEdit">Whether players can choose it.</param>
public sealed class DeckName(bool allowEdit) : VersionedDataComponent
{
    public const string UNNAMED = "deckbuilder.unnameddeck.name";

    private string name = L.LT(UNNAMED);

    public bool AllowEdit => allowEdit;

    /// <summary>A deck without a name is called that. What is too long is cut, wherever it comes from: the server refuses such decks.</summary>
    public string Name
    {
        get => name;
        set => change(ref name, string.IsNullOrWhiteSpace(value) ? L.LT(UNNAMED) : Fit(value));
    }

    public bool IsUnnamed => name.Length == 0 || name == L.LT(UNNAMED);

    /// <summary>Cuts a name that is longer than decks can have.</summary>
    public static string Fit(string name) =>
        name.Length > DeckConstants.DeckNameCharacterLimit ? StringUtil.Begin(name, DeckConstants.DeckNameCharacterLimit - 1).TrimEnd() + "…" : name;

    public void LoadWith(DeckComponent deck) => Name = deck.TryGetOne<DeckNameData>()?.Name ?? "";

    public override string ToString() => $"{base.ToString()}: {name}";
}
