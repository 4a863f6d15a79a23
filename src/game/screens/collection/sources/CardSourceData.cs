namespace vantrel.collection.sources;

/// <summary>A set from which a card is.</summary>
public sealed class CardSourceData(Set setData) : DataComponent
{
    public Set SetData => setData;

    public string DisplayText => L.LT(setData.Name);

    public override string ToString() => $"CardSourceData : {DisplayText}";
}
