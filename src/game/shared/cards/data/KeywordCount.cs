namespace vantrel.cards.data;

/// <summary>A keyword and how often the card has it.</summary>
public readonly record struct KeywordCount(string Keyword, int Count) : IComparable<KeywordCount>
{
    public int CompareTo(KeywordCount other) => KeywordData.CompareKeywords(Keyword, other.Keyword);

    public override string ToString() => $"{Keyword}: {Count}";
}
