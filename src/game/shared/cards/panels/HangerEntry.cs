namespace vantrel.cards.panels;

/// <summary>A panel that explains something beside an enlarged card.</summary>
/// <param name="Prefab">Its template.</param>
/// <param name="Data">What it shows.</param>
/// <param name="SortOrder">Lower ones stand higher up. See the constants.</param>
public readonly record struct HangerEntry(SubscriptionProvider Prefab, DataComposition Data, int SortOrder)
{
    public const int Tutorial = -1000;
    public const int Attachments = -500;
    public const int Status = 0;
    public const int Information = 1000;
    public const int Skill = 2000;
    public const int Term = 3000;
    public const int Card = 4000;
    public const int Location = 5000;

    /// <summary>Whether it stands above the card instead of beside it.</summary>
    public bool TopHanger { get; init; }
}
