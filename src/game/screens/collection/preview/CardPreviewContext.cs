using vantrel.navigation;
using vrk.core.ids;

namespace vantrel.collection.preview;

/// <summary>What a screen of chosen cards shows, and where the player goes from there. It stands in the context object <see cref="ContextName"/>.</summary>
public sealed class CardPreviewContext : DataComponent
{
    public const string ContextName = "CardPreviewContext";

    /// <summary>In which order the cards stand.</summary>
    public CollectionViewProvider.SortType SortType { get; init; }

    /// <summary>Null if whoever has shown the cards leads the player on.</summary>
    public VtrScenes? ReturnScene { get; init; }

    /// <summary>What that screen needs to be as the player has left it.</summary>
    public object? ReturnSceneState { get; init; }

    /// <summary>Null unless the cards are those of a product.</summary>
    public TypedID? ProductID { get; init; }

    /// <summary>The player has seen them.</summary>
    public bool IsDone { get; set; }
}
